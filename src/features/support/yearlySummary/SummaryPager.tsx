import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { clamp } from '@/core/utils/amounts';
import { ns } from '@/ui/theme/themeIndex';
import type { SummaryPageProps } from './pages/pageParts';
import { PAGES, TOTAL_PAGES } from './summaryPages';

export interface SummaryPagerHandle {
  goTo(page: number): void;
}

interface SummaryPagerProps {
  step: number;
  /** Reports the page that covers at least half of the pager. */
  onStepChange: (step: number) => void;
  page: SummaryPageProps;
  ref: Ref<SummaryPagerHandle>;
}

/** Ignores the rounding of a fractional page width. */
const EDGE_TOLERANCE = 0.02;

export function SummaryPager({ step, onStepChange, page, ref }: SummaryPagerProps) {
  const scroller = useRef<ScrollView>(null);
  // A page mounts when it first comes into view, so that its entrance is seen.
  const [lastMounted, setLastMounted] = useState(0);
  const width = page.containerWidth;
  const scrollTo = (index: number, options: { animated: boolean }) =>
    scroller.current?.scrollTo({ x: index * width, ...options });

  useImperativeHandle(ref, () => ({
    goTo: (index) => {
      if (index >= 0 && index < TOTAL_PAGES) scrollTo(index, { animated: true });
    },
  }));

  const follow = (offset: number) => {
    const position = clamp(offset / width, 0, TOTAL_PAGES - 1);
    const lastInView = Math.ceil(position - EDGE_TOLERANCE);
    if (lastInView > lastMounted) setLastMounted(lastInView);
    if (Math.round(position) !== step) onStepChange(Math.round(position));
  };

  return (
    <ScrollView
      ref={scroller}
      testID="summary-pager"
      horizontal
      pagingEnabled
      bounces={false}
      overScrollMode="never"
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.x)}
      // Stays on the same page when the device is rotated.
      onContentSizeChange={() => scrollTo(step, { animated: false })}
      tabIndex={0}
      style={ns.flex1}
    >
      {PAGES.map(({ title, Page }, index) => (
        <View key={title} style={[ns.hFull, { width }]}>
          {index <= lastMounted && <Page {...page} />}
        </View>
      ))}
    </ScrollView>
  );
}
