import type { View } from 'react-native';

/** Returns a PNG as a data URI, with `scale` pixels per layout point. The view needs `collapsable={false}`. */
export async function captureView(view: View, scale: number): Promise<string> {
  const { captureRef } = await import('react-native-view-shot');
  const size = await new Promise<{ width: number; height: number }>((resolve) =>
    view.measure((_x, _y, width, height) =>
      resolve({ width: Math.round(width * scale), height: Math.round(height * scale) }),
    ),
  );
  return captureRef(view, { format: 'png', result: 'data-uri', ...size });
}
