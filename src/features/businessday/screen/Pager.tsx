/*
 * Draws the page buttons and the range of records below the list. It keeps no page of its own: a
 * press hands the wanted number to `onPageChange`, and the new page comes back through the props.
 * While placeholder rows are shown, the whole pager is dimmed.
 */
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { IconButton } from '@/ui/controls/IconButton';
import type { IconName } from '@/ui/icons/iconNames';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { toPageButtons } from '../cycleRules';
import type { EndOfDayLayoutProps } from './layoutProps';

export function Pager({
  loading,
  pageNumber,
  pageSize,
  totalCount,
  totalPages,
  isPlaceholderData,
  onPageChange,
}: EndOfDayLayoutProps) {
  // A single page needs no pager: with a page size of 20, 20 records show nothing and 21 show the
  // buttons.
  if (loading || totalCount <= pageSize) return null;
  // On page 1 the arrow back has the target 0, so the disabled state matters for more than looks.
  // Dimming comes from `styles.disabled`, with the button's own switched off.
  const arrow = (icon: IconName, label: string, target: number, disabled: boolean) => (
    <IconButton
      icon={icon}
      label={label}
      size={18}
      disabled={disabled}
      dimsWhenDisabled={false}
      onPress={() => onPageChange(target)}
      style={[styles.button, disabled && styles.disabled]}
    />
  );
  // The comparisons also hold for a page beyond the last one, which can be passed in until the
  // number is corrected.
  const isFirst = pageNumber <= 1;
  const isLast = pageNumber >= totalPages;
  // Page 3 with 20 per page and 45 records gives "41 - 45"; without the minimum it would end at
  // 60.
  const range = `${(pageNumber - 1) * pageSize + 1} - ${Math.min(pageNumber * pageSize, totalCount)}`;
  return (
    <View style={[ns.itemsCenter, ns.gap1, isPlaceholderData && styles.loading]}>
      <View style={styles.buttons}>
        {arrow('ChevronsLeft', 'İlk sayfa', 1, isFirst)}
        {arrow('ChevronLeft', 'Önceki sayfa', pageNumber - 1, isFirst)}
        {toPageButtons(pageNumber, totalPages).map((page) => (
          <AppPressable
            key={page}
            label={`Sayfa ${page}`}
            isSelected={page === pageNumber}
            onPress={() => onPageChange(page)}
            style={[styles.button, page === pageNumber && primaryFill]}
          >
            <AppText weight="semibold" tone={page === pageNumber ? 'inverse' : 'default'}>
              {page}
            </AppText>
          </AppPressable>
        ))}
        {arrow('ChevronRight', 'Sonraki sayfa', pageNumber + 1, isLast)}
        {arrow('ChevronsRight', 'Son sayfa', totalPages, isLast)}
      </View>
      <AppText variant="detail">{`${range} / ${totalCount} kayıt`}</AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', alignSelf: 'stretch', justifyContent: 'center' },
  // Nine buttons have to fit a narrow phone.
  button: {
    flex: 1,
    minWidth: 0,
    maxWidth: 44,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.control,
  },
  disabled: { opacity: 0.3 },
  loading: { opacity: 0.6 },
});
