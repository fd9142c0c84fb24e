/*
 * Draws the wizard's position twice: as text and as a row of numbered dots over a progress line.
 * It keeps no state, so both follow the two numbers passed in. The dots are hidden from assistive
 * technology because the text already says the same.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { colors, ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface StepIndicatorProps {
  /**
   * Counts from 1. Dots up to and including this one are filled and numbered.
   */
  current: number;
  total: number;
}

export function StepIndicator({ current, total }: StepIndicatorProps) {
  const theme = useThemeTokens();
  // Measures the gaps between dots, not the dots: step 3 of 5 gives 2 / 4, a line filled to 50%. A
  // total of 1 has no gap and would divide by zero, so it counts as full.
  const progress = total > 1 ? (current - 1) / (total - 1) : 1;
  const steps = Array.from({ length: total }, (_, at) => at + 1);
  return (
    <View style={ns.gap2}>
      <AppText variant="detail" weight="medium" align="center">
        {`Adım ${current} / ${total}`}
      </AppText>
      <View style={styles.dots} aria-hidden>
        <View style={[styles.track, theme.divider]}>
          <View style={[ns.hFull, theme.bgPrimary, { width: `${progress * 100}%` }]} />
        </View>
        {steps.map((step) => (
          <View key={step} style={[styles.slot, ns.center]}>
            <View
              style={[
                styles.dot,
                step <= current ? primaryFill : theme.bgSurfaceTertiary,
                step === current && styles.currentDot,
              ]}
            >
              {step <= current && (
                <AppText variant="caption" weight="bold" tone="inverse">
                  {step}
                </AppText>
              )}
            </View>
          </View>
        ))}
      </View>
    </View>
  );
}

/**
 * Each slot has this size even when its dot is only 20 wide, so the row does not shift as the
 * current dot moves. Half of it, 14, insets the track to the dot centres.
 */
const CURRENT_DOT = 28;

const styles = StyleSheet.create({
  dots: { flexDirection: 'row', justifyContent: 'space-between' },
  slot: { width: CURRENT_DOT, height: CURRENT_DOT },
  // From the middle of the first dot to the middle of the last.
  track: {
    position: 'absolute',
    top: CURRENT_DOT / 2 - 1,
    left: CURRENT_DOT / 2,
    right: CURRENT_DOT / 2,
    height: 2,
  },
  dot: { width: 20, height: 20, borderRadius: radius.pill, alignItems: 'center', justifyContent: 'center' },
  currentDot: {
    width: CURRENT_DOT,
    height: CURRENT_DOT,
    borderWidth: 3,
    borderColor: colors.primary[200],
  },
});
