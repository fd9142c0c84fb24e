/*
 * Shows the yearly summary as a card with a header, a step indicator, the pager and a footer. The
 * current step lives in the home store, but the controls do not set it to change page: they ask
 * the pager to scroll through its ref, and the pager reports the page it reaches, which updates
 * the step and with it the controls. Opening and closing both return the step to the first page.
 */
import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useHomeStore } from '@/data/home/homeStore';
import { AppText } from '@/ui/controls/AppText';
import { AppModal } from '@/ui/dialogs/AppModal';
import { ModalOverlay } from '@/ui/dialogs/ModalOverlay';
import { Spinner } from '@/ui/feedback/Spinner';
import { DarkSchemeContext } from '@/ui/theme/DarkSchemeContext';
import { radius } from '@/ui/theme/radius';
import { lightTheme, ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { StepIndicator, SummaryFooter, SummaryHeader } from './pagerControls';
import { SummaryPager, type SummaryPagerHandle } from './SummaryPager';
import { getContainerWidth } from './summaryPages';
import { useYearlySummaryData } from './useYearlySummaryData';

/** Enough for the tallest page. */
const MAX_HEIGHT = 780;

const setStep = (step: number) => useHomeStore.getState().setHomeYearlySummaryStep(step);

/** Last year's figures in four pages, always in light colours. */
export function YearlySummaryModal({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const { isTablet, screenWidth, screenHeight } = useDeviceType();
  const { data, helpers, isLoading } = useYearlySummaryData(visible);
  const step = useHomeStore((home) => home.homeYearlySummary.currentStep);
  const pager = useRef<SummaryPagerHandle>(null);
  // The pager starts on its first page, whatever step was left behind.
  useLayoutEffect(() => {
    // A layout effect runs before the screen is painted, so the old step is not seen on opening.
    if (visible) setStep(0);
  }, [visible]);
  // Hiding unmounts the pager, so its scroll position and its record of mounted pages start afresh
  // next time. The hooks above must still run on each render.
  if (!visible) return null;

  const close = () => {
    setStep(0);
    onClose();
  };
  const containerWidth = getContainerWidth(screenWidth, isTablet);
  // On a screen 800 high this gives 720. At 1000 the 900 would exceed the cap, so it stays at 780.
  const height = Math.min(screenHeight * 0.9, MAX_HEIGHT);
  // Opened in January 2026, the modal is titled for 2025.
  const year = helpers.currentYear - 1;
  // The ref is empty while the data loads, as the pager is not mounted yet, so a page request does
  // nothing then. Afterwards the pager ignores pages outside its range.
  const controls = { step, isTablet, onClose: close, onGoTo: (page: number) => pager.current?.goTo(page) };
  return (
    <AppModal aria-label={`${year} Özeti`} onRequestClose={close}>
      <ModalOverlay>
        <DarkSchemeContext value={false}>
          <View style={[styles.card, { width: containerWidth, height }]}>
            <SummaryHeader {...controls} year={year} />
            <StepIndicator {...controls} />
            {isLoading ? (
              <View style={[ns.flex1Center, ns.gap3]}>
                <Spinner size="large" />
                <AppText variant="label">Yıllık özet yükleniyor...</AppText>
              </View>
            ) : (
              <SummaryPager
                ref={pager}
                step={step}
                onStepChange={setStep}
                page={{ data, helpers, containerWidth, isTablet }}
              />
            )}
            <SummaryFooter {...controls} />
          </View>
        </DarkSchemeContext>
      </ModalOverlay>
    </AppModal>
  );
}

/**
 * The style sheet is built once, outside the scheme context, so the light surface is named
 * directly. Hiding the overflow clips the pages to the rounded corners.
 */
const styles = StyleSheet.create({
  card: { backgroundColor: lightTheme.surface, borderRadius: radius.dialog, overflow: 'hidden' },
});
