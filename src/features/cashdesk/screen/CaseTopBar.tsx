/*
 * Draws the header of the cash desk: a back button with the heading, and two tinted buttons for an
 * income and an expense entry. It keeps no state, so a press goes straight to a callback from the
 * props. isTablet alone decides the arrangement: one row on a tablet, the buttons below the
 * heading on a phone.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { BackButton } from '@/ui/layout/ScreenHeader';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { TintedButton } from './TintedButton';

interface CaseTopBarProps {
  onOpenIncome: () => void;
  onOpenExpense: () => void;
  onGoBack: () => void;
  isTablet: boolean;
}

export const CaseTopBarInner = memo(
  ({ onOpenIncome, onOpenExpense, onGoBack, isTablet }: CaseTopBarProps) => {
    const theme = useThemeTokens();
    // Both buttons get the same style, so on a phone they share the row evenly. The null adds no
    // style on a tablet, where they stand beside the heading.
    const width = isTablet ? null : [ns.flex1, ns.px1];
    return (
      <View
        style={[
          isTablet ? [ns.rowBetween, ns.px4] : ns.px3,
          ns.py2,
          ns.gap2,
          ns.borderB,
          theme.borderDefault,
        ]}
      >
        <View style={[ns.rowCenter, ns.gap3, isTablet && ns.flex1]}>
          <BackButton onPress={onGoBack} />
          <AppText
            variant={isTablet ? 'title' : 'subtitle'}
            weight="bold"
            isHeading
            lines={2}
            style={ns.flex1}
          >
            Kasa Hareketleri
          </AppText>
        </View>
        <View style={[ns.row, ns.gap2]}>
          <TintedButton
            tone="success"
            icon="TrendingUp"
            text="Gelir Hareketi"
            onPress={onOpenIncome}
            style={width}
          />
          <TintedButton
            tone="danger"
            icon="TrendingDown"
            text="Gider Hareketi"
            onPress={onOpenExpense}
            style={width}
          />
        </View>
      </View>
    );
  },
);
