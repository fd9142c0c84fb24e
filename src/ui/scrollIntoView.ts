import type { ScrollView, View } from 'react-native';

const MARGIN = 16;

/** Scrolls no further than needed. The start of a view that is too high comes first. */
export async function scrollIntoView(scrollView: ScrollView | null, target: View): Promise<void> {
  // React Native's types lack these methods.
  const body = scrollView as (ScrollView & View & { getInnerViewRef?: () => View | null }) | null;
  const content = body?.getInnerViewRef?.();
  if (!body || !content) return;
  const [window, start, { top, bottom }] = await Promise.all([
    edgesOf(body),
    edgesOf(content),
    edgesOf(target),
  ]);
  if (top >= window.top && bottom <= window.bottom) return;
  const hidden = bottom - window.bottom + MARGIN;
  const toTop = top - window.top - MARGIN;
  const distance = hidden > 0 ? Math.min(hidden, toTop) : toTop;
  body.scrollTo({ y: Math.max(0, window.top - start.top + distance) });
}

export const edgesOf = (view: View) =>
  new Promise<Record<'top' | 'bottom', number>>((resolve) => {
    view.measureInWindow((_left, top, _width, height) => resolve({ top, bottom: top + height }));
  });
