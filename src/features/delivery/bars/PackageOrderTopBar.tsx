/*
 * Draws the row above the order list with the search field, the filter button, the restaurant
 * status button and the button for a new sale. Search text goes straight into the order store,
 * while the three buttons call back to the parent. On phones the buttons show only icons, and the
 * wording goes into their labels.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { useOrderPackageStore } from '../store/orderPackageStore';
import { BarButton } from './BarButton';

/**
 * `memo` skips a render only while these functions keep their identity, so the parent should pass
 * stable ones.
 */
interface PackageOrderTopBarProps {
  onShowMarketPlaceModal: () => void;
  onOpenTicketSale: () => void;
  onFilterToggle: () => void;
}

export const PackageOrderTopBar = memo(function PackageOrderTopBar({
  onShowMarketPlaceModal,
  onOpenTicketSale,
  onFilterToggle,
}: PackageOrderTopBarProps) {
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  const searchText = useOrderPackageStore((pkg) => pkg.pkgSearchText);
  // Keeps the new sale button disabled until the start-up has finished.
  const isStarting = useOrderPackageStore((pkg) => pkg.pkgInitLoading);
  const isLoadingStatus = useOrderPackageStore((pkg) => pkg.pkgIsLoadingRestaurantStatus);
  // Selecting the sum, a plain number, avoids a render when the arrays change but their total does
  // not. Two statuses and one courier give 3, which highlights the button and fills its badge.
  const filterCount = useOrderPackageStore(
    (pkg) => pkg.pkgSelectedFilters.length + pkg.pkgSelectedCourierFilter.length,
  );
  const statusText = isLoadingStatus ? 'Yükleniyor...' : 'Restoran Durumları';
  return (
    <View style={[ns.row, ns.gap2, ns.px3, ns.py2, ns.borderB, theme.bgSurface, theme.borderDefault]}>
      <SearchField
        isCompact
        placeholder="Sipariş Ara"
        value={searchText}
        onChangeText={useOrderPackageStore.getState().pkgSetSearchText}
        style={ns.flex1}
      />
      <BarButton
        icon="SlidersHorizontal"
        label={filterCount > 0 ? `Filtreler (${filterCount})` : 'Filtreler'}
        look={filterCount > 0 ? 'highlighted' : 'neutral'}
        count={filterCount}
        onPress={onFilterToggle}
      />
      <BarButton
        icon="Store"
        label={statusText}
        text={isTablet ? statusText : undefined}
        isBusy={isLoadingStatus}
        onPress={onShowMarketPlaceModal}
      />
      <BarButton
        icon="ShoppingBasket"
        label="Yeni Sipariş"
        text={isTablet ? 'Yeni Sipariş' : undefined}
        look="primary"
        disabled={isStarting}
        onPress={onOpenTicketSale}
      />
    </View>
  );
});
