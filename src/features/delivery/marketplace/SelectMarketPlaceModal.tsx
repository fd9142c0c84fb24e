import { useLayoutEffect } from 'react';
import { View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { currentBranchId, useCurrentBranchId } from '@/data/currentBranch';
import type { GetirSettings } from '@/features/platforms/getir/getirSettings';
import { Button } from '@/ui/controls/Button';
import { BottomSheet } from '@/ui/dialogs/BottomSheet';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { SkeletonBar } from '@/ui/skeletons/skeletons';
import { ns } from '@/ui/theme/themeIndex';
import { useOrderPackageStore } from '../store/orderPackageStore';
import { readPackageOrderState as state } from '../store/usePackageOrderState';
import { loadGetirData, loadTrendyolData, loadYemeksepetiData } from './loadRestaurants';
import { PlatformSection } from './PlatformSection';
import { RestaurantCardSkeleton } from './RestaurantCardSkeleton';
import { getRowId, getYemeksepetiRowId } from './restaurantRows';
import { toggleGetir, toggleTrendyol, toggleYemeksepeti } from './toggleRestaurant';

interface MarketPlaceProps {
  visible: boolean;
  onHide: () => void;
  getirSettings?: GetirSettings | null;
}

type BodyProps = Pick<MarketPlaceProps, 'getirSettings'>;

/** Opens and closes the branch's restaurants on Yemeksepeti, Trendyol and Getir. */
export const SelectMarketPlaceModal = ({ visible, onHide, getirSettings }: MarketPlaceProps) =>
  visible ? (
    <BottomSheet
      title="Pazar Yerleri"
      icon="Store"
      maxHeightRatio={0.85}
      onClose={onHide}
      footer={<Button text="Kapat" kind="secondary" onPress={onHide} style={ns.flex1} />}
    >
      <Restaurants getirSettings={getirSettings} />
    </BottomSheet>
  ) : null;

function Restaurants({ getirSettings }: BodyProps) {
  useRestaurantLoading(getirSettings);
  const isLoading = useOrderPackageStore((pkg) => pkg.pkgMarketPlaceLoading);
  const yemeksepeti = useOrderPackageStore((pkg) => pkg.pkgYemeksepetiRestaurants);
  const trendyol = useOrderPackageStore((pkg) => pkg.pkgTrendyolRestaurants);
  const getir = useOrderPackageStore((pkg) => pkg.pkgGetirRestaurants);

  if (isLoading) return [1, 2, 3].map((key) => <SectionSkeleton key={key} />);
  if (!yemeksepeti.length && !trendyol.length && !getir.length) {
    return (
      <EmptyState
        icon="WifiOff"
        title="Entegrasyon bulunamadı"
        text="Yemeksepeti, Trendyol veya Getir entegrasyonlarınızı ayarlayın"
      />
    );
  }
  return (
    <>
      <PlatformSection
        platformKey="yemeksepeti"
        label="Yemeksepeti"
        restaurants={yemeksepeti}
        getName={(row) => row.restaurantName}
        getId={getYemeksepetiRowId}
        onToggle={(row, isOpen) => {
          const { yemeksepetiSettings: settings, setYemeksepetiRestaurants: setRows } = state();
          const rows = () => state().yemeksepetiRestaurants;
          void toggleYemeksepeti(row, isOpen, settings, rows, setRows, getAlertService());
        }}
      />
      <PlatformSection
        platformKey="trendyol"
        label="Trendyol"
        restaurants={trendyol}
        getName={(row) => row.name}
        getId={getRowId}
        onToggle={(row, isOpen) => {
          const { trendyolSettings: settings, setTrendyolRestaurants: setRows } = state();
          const rows = () => state().trendyolRestaurants;
          void toggleTrendyol(row, isOpen, settings, rows, setRows, currentBranchId(), getAlertService());
        }}
      />
      <PlatformSection
        platformKey="getir"
        label="Getir"
        restaurants={getir}
        getName={(row) => row.name}
        getId={getRowId}
        onToggle={(row, isOpen) => {
          const rows = () => state().getirRestaurants;
          void toggleGetir(row, isOpen, getirSettings, rows, state().setGetirRestaurants, getAlertService());
        }}
      />
    </>
  );
}

/** A layout effect, so that the empty state does not flash before the placeholders. */
function useRestaurantLoading(getirSettings: BodyProps['getirSettings']): void {
  const branchId = useCurrentBranchId();
  const departmentId = useOrderPackageStore((pkg) => pkg.pkgSelectedDepartmentId);
  useLayoutEffect(() => {
    const pkg = state();
    const alerts = getAlertService();
    let isCurrent = true;
    // A late response must not fill the next opening, which may be for another branch.
    const ifCurrent =
      <Value,>(set: (value: Value) => void) =>
      (value: Value) => {
        if (isCurrent) set(value);
      };
    pkg.setMarketPlaceLoading(true);
    void Promise.all([
      loadYemeksepetiData(
        branchId,
        ifCurrent(pkg.setYemeksepetiSettings),
        ifCurrent(pkg.setYemeksepetiRestaurants),
        alerts,
        departmentId,
      ),
      loadTrendyolData(
        branchId,
        ifCurrent(pkg.setTrendyolSettings),
        ifCurrent(pkg.setTrendyolRestaurants),
        alerts,
        departmentId,
      ),
      loadGetirData(getirSettings, ifCurrent(pkg.setGetirRestaurants), alerts, departmentId),
    ]).then(() => ifCurrent(pkg.setMarketPlaceLoading)(false));
    return () => {
      isCurrent = false;
      pkg.clearMarketPlaceData();
    };
  }, [branchId, departmentId, getirSettings]);
}

const SectionSkeleton = () => (
  <View style={ns.gap2}>
    <View style={[ns.rowCenter, ns.gap2]}>
      <SkeletonBar width={100} height={28} borderRadius={6} />
      <SkeletonBar width={60} height={13} />
    </View>
    <RestaurantCardSkeleton />
    <RestaurantCardSkeleton />
  </View>
);
