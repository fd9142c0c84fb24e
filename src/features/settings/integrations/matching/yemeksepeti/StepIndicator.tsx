/*
 * Draws the three steps of the Yemeksepeti dialog as numbered badges joined by lines. The step
 * passed in is a zero-based index into the list of steps, and each badge compares its own position
 * with it to appear as done, current or still to come. The layout differs by device: labels stand
 * beside the badges on a tablet and below them on a phone.
 */
import { Fragment, memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { primaryFill } from '@/ui/theme/primaryFill';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';

/**
 * The id is both the React key and the number in the badge, so it counts from 1 while the step
 * prop counts from 0.
 */
const STEPS = [
  { id: '1', label: 'Excel Yükle' },
  { id: '2', label: 'Ürünleri Eşleştir' },
  { id: '3', label: 'Excel İndir' },
];

export const StepIndicator = memo(({ step }: { step: number }) => {
  const theme = useThemeTokens();
  const tones = useTones();
  const { isTablet } = useDeviceType();
  return (
    <View style={[styles.steps, isTablet && ns.gap2]}>
      {STEPS.map(({ id, label }, index) => {
        // With step 1, index 0 is done and shows a check mark, index 1 is current and index 2 is
        // still to come. A line takes its colour from the badge before it, so here the first line
        // is filled and the second is not.
        const isDone = index < step;
        const isCurrent = index === step;
        const fill = isDone ? primaryFill : isCurrent ? styles.current : [ns.border, theme.borderMedium];
        return (
          <Fragment key={id}>
            {/* On a phone the labels do not fit beside their badges. */}
            <View style={isTablet ? [ns.rowCenter, ns.gap2] : styles.stacked}>
              <View style={[styles.badge, fill]}>
                {isDone ? (
                  <Icon name="Check" size={16} color={tones.inverse} />
                ) : (
                  <AppText variant="label" tone={isCurrent ? 'inverse' : 'secondary'}>
                    {id}
                  </AppText>
                )}
              </View>
              <AppText
                variant={isTablet ? 'label' : 'caption'}
                weight={isCurrent ? 'semibold' : 'regular'}
                tone={isDone ? 'accent' : 'secondary'}
                align="center"
              >
                {label}
              </AppText>
            </View>
            {index < STEPS.length - 1 ? (
              <View
                style={[styles.line, { width: isTablet ? 40 : 20 }, isDone ? primaryFill : theme.divider]}
              />
            ) : null}
          </Fragment>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  steps: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'center',
    marginBottom: 16,
  },
  stacked: { flexShrink: 1, alignItems: 'center', gap: 4 },
  badge: { width: 30, height: 30, borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
  current: { backgroundColor: '#6f6f6f' },
  line: { height: 2, marginTop: 14 },
});
