/*
 * Draws the header of the table list, a title with an optional back button before it and an
 * optional button for the open tickets after it. A button appears only if its callback is passed,
 * so the parent controls both by giving or omitting the functions.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { BackButton } from '@/ui/layout/ScreenHeader';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface TableListHeaderProps {
  /**
   * Stays on one line and takes the width the buttons leave.
   */
  title?: string;
  onGoBack?: () => void;
  /**
   * The button shows only a short word, so its label carries the full wording. The hitSlop of 6
   * extends its minimum height of 34 to a touch area of 46.
   */
  onOpenTickets?: () => void;
}

export const TableListHeader = memo(function TableListHeader({
  title = 'MASA LİSTESİ',
  onGoBack,
  onOpenTickets,
}: TableListHeaderProps) {
  const theme = useThemeTokens();
  return (
    <View style={[styles.header, theme.bgSurface, theme.borderDefault]}>
      {onGoBack && <BackButton onPress={onGoBack} />}
      <AppText size={14} weight="semibold" isHeading lines={1} style={[ns.flex1, ns.pl1]}>
        {title}
      </AppText>
      {onOpenTickets && (
        <AppPressable
          label="Açık Adisyonlar"
          onPress={onOpenTickets}
          hitSlop={6}
          style={[styles.openTickets, theme.bgSurfaceSecondary, theme.borderDefault]}
        >
          <AppText size={11} weight="medium">
            Açık
          </AppText>
        </AppPressable>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 53,
    paddingVertical: 4,
    paddingHorizontal: 12,
    borderBottomWidth: 1,
  },
  openTickets: {
    justifyContent: 'center',
    minHeight: 34,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: radius.control,
  },
});
