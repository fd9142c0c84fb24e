/*
 * Classifies the window by its current width, so a phone turned sideways counts as a tablet from
 * 768 up.
 */
import { useMemo } from 'react';
import { useWindowDimensions } from 'react-native';

const TABLET_WIDTH = 768;

export function useDeviceType() {
  const { width, height } = useWindowDimensions();
  return useMemo(
    () => ({
      isTablet: width >= TABLET_WIDTH,
      isMobile: width < TABLET_WIDTH,
      isLandscape: width > height,
      screenWidth: width,
      screenHeight: height,
    }),
    [width, height],
  );
}
