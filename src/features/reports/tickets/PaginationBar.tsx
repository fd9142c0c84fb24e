/*
 * Shows the current page, the page count and the number of results between buttons for the first,
 * previous, next and last page. It keeps no page of its own: a press only reports the wanted page
 * through onGoToPage, and the bar moves when the parent passes a new currentPage.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { IconButton } from '@/ui/controls/IconButton';
import type { IconName } from '@/ui/icons/iconNames';
import { ns } from '@/ui/theme/atomicStyles';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface PaginationBarProps {
  currentPage: number;
  totalPages: number;
  totalResults: number;
  onGoToPage: (page: number) => void;
}

export const PaginationBar = memo(function PaginationBar({
  currentPage,
  totalPages,
  totalResults,
  onGoToPage,
}: PaginationBarProps) {
  const theme = useThemeTokens();
  // Disables a button whose target is out of range or already shown. On page 1 of 5, first (1) and
  // previous (0) are disabled; with 0 pages all four are.
  const pageButton = (icon: IconName, label: string, page: number) => (
    <IconButton
      icon={icon}
      label={label}
      size={18}
      tone="default"
      disabled={page < 1 || page > totalPages || page === currentPage}
      onPress={() => onGoToPage(page)}
      style={theme.bgSurfaceSecondary}
    />
  );
  return (
    <View style={[ns.rowCenterWrap, ns.justifyCenter, ns.gap1h, ns.py2]}>
      {pageButton('ChevronsLeft', 'İlk sayfa', 1)}
      {pageButton('ChevronLeft', 'Önceki sayfa', currentPage - 1)}
      <AppText variant="label" style={ns.px2}>
        <AppText variant="inherit" tone="accent" weight="bold">
          {currentPage}
        </AppText>
        {` / ${totalPages}`}
      </AppText>
      {pageButton('ChevronRight', 'Sonraki sayfa', currentPage + 1)}
      {pageButton('ChevronsRight', 'Son sayfa', totalPages)}
      <AppText variant="caption" style={ns.px2}>{`${totalResults} sonuç`}</AppText>
    </View>
  );
});
