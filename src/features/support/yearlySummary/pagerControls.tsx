/*
 * Draws the controls around the pages of a yearly summary: a header with the page title, numbered
 * circles over a progress bar, and a footer with back and next buttons. The current page is not
 * held here. It comes in as step, and a press reports the wanted page through onGoTo or ends the
 * summary through onClose, so circles, bar and dots move once the owner passes a new step. Titles
 * and circles come from PAGES while the last step comes from TOTAL_PAGES, so the two have to
 * agree.
 */
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { IconButton } from '@/ui/controls/IconButton';
import { DialogTitle } from '@/ui/dialogs/DialogTitle';
import { Badge } from '@/ui/feedback/Badge';
import { Icon } from '@/ui/icons/Icon';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { colors, ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { PAGES, TOTAL_PAGES } from './summaryPages';

/**
 * Pages count from 0 in both step and the argument of onGoTo; 1 is added where a number is shown
 * to the user.
 */
interface ControlProps {
  step: number;
  isTablet: boolean;
  onGoTo: (page: number) => void;
  onClose: () => void;
}

/**
 * With five pages this is 4, and step 2 fills the progress bar to 2 / 4 * 100 = 50%. The division
 * needs at least two pages.
 */
const LAST_STEP = TOTAL_PAGES - 1;
const sideMargin = (isTablet: boolean) => (isTablet ? ns.px5 : ns.px3);

/**
 * A step outside PAGES gives an empty title instead of an error.
 */
export const SummaryHeader = ({ year, step, isTablet, onClose }: ControlProps & { year: number }) => (
  <View style={[ns.rowStart, ns.pt3, sideMargin(isTablet)]}>
    <View style={[ns.flex1, ns.itemsStart, ns.gap0h]}>
      <Badge tone="accent" icon="Trophy" text={`${year} Özeti`} />
      <DialogTitle text={PAGES[step]?.title ?? ''} size={isTablet ? 18 : 16} />
      <AppText variant="caption">
        Sayfa {step + 1} / {TOTAL_PAGES}
      </AppText>
    </View>
    <IconButton icon="X" label="Kapat" size={isTablet ? 20 : 18} onPress={onClose} />
  </View>
);

/**
 * Circles before the step look completed, the one at the step gets the primary fill, and later
 * ones keep the gray base. These styles stand after the base style so that their values win. The
 * titles serve as keys, so they must be unique.
 */
export function StepIndicator({ step, isTablet, onGoTo }: ControlProps) {
  // Sizes the visible circle alone; the pressable area around it stays 44 by 40 on both kinds of
  // device.
  const size = isTablet ? 28 : 24;
  return (
    <View style={sideMargin(isTablet)}>
      <View role="tablist" style={[ns.row, ns.justifyCenter]}>
        {PAGES.map(({ title }, index) => (
          <AppPressable
            key={title}
            role="tab"
            isSelected={index === step}
            onPress={() => onGoTo(index)}
            style={styles.stepTarget}
          >
            <View
              style={[
                styles.step,
                { width: size, height: size },
                index < step && styles.completedStep,
                index === step && primaryFill,
              ]}
            >
              <AppText variant="caption" weight="bold" tone={index <= step ? 'inverse' : 'secondary'}>
                {index + 1}
              </AppText>
            </View>
          </AppPressable>
        ))}
      </View>
      <View style={styles.progressTrack}>
        <View style={[styles.progress, { width: `${(step / LAST_STEP) * 100}%` }]} />
      </View>
    </View>
  );
}

/**
 * On the last page the right button calls onClose, so no index past the end is requested. On the
 * first page the left button is disabled, which does the same for -1.
 */
export function SummaryFooter({ step, isTablet, onGoTo, onClose }: ControlProps) {
  const tones = useTones();
  const isLast = step === LAST_STEP;
  const iconSize = isTablet ? 18 : 16;
  const text = { size: isTablet ? 13 : 12, weight: 'semibold' } as const;
  return (
    <View style={[styles.footer, sideMargin(isTablet)]}>
      <AppPressable disabled={step === 0} onPress={() => onGoTo(step - 1)} style={styles.button}>
        <Icon name="ChevronLeft" size={iconSize} color={tones.secondary} />
        <AppText {...text} tone="secondary">
          Önceki
        </AppText>
      </AppPressable>
      <View style={[ns.rowCenter, ns.gap1h]}>
        {PAGES.map(({ title }, index) => (
          <View key={title} style={[styles.dot, index === step && styles.currentDot]} />
        ))}
      </View>
      <AppPressable onPress={isLast ? onClose : () => onGoTo(step + 1)} style={[styles.button, primaryFill]}>
        <AppText {...text} tone="inverse">
          {isLast ? 'Kapat' : 'Sonraki'}
        </AppText>
        <Icon name={isLast ? 'X' : 'ChevronRight'} size={iconSize} color={tones.inverse} />
      </AppPressable>
    </View>
  );
}

const { gray, primary } = colors;

/**
 * The current dot widens from 8 to 20 while its radius stays 4, which turns the circle into a
 * short pill.
 */
const styles = StyleSheet.create({
  stepTarget: { ...ns.center, width: 44, height: 40 },
  step: { ...ns.center, borderRadius: radius.pill, backgroundColor: gray[200] },
  completedStep: { backgroundColor: primary[400], borderWidth: 1, borderColor: primary[500] },
  progressTrack: { height: 3, borderRadius: 2, overflow: 'hidden', backgroundColor: gray[200] },
  progress: { height: 3, backgroundColor: primary[500] },
  footer: { ...ns.rowBetween, paddingVertical: 10, borderTopWidth: 1, borderColor: gray[200] },
  button: {
    ...ns.rowCenter,
    justifyContent: 'center',
    gap: 4,
    minWidth: 96,
    minHeight: 44,
    paddingHorizontal: 12,
    borderRadius: radius.control,
    backgroundColor: gray[100],
  },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: gray[300] },
  currentDot: { width: 20, backgroundColor: primary[500] },
});
