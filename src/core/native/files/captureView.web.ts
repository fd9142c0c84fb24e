import type { View } from 'react-native';

/** react-native-view-shot would enlarge a screen-resolution image here, which blurs text. */
export async function captureView(view: View, scale: number): Promise<string> {
  const { default: html2canvas } = await import('html2canvas');
  const options = { scale, useCORS: true, backgroundColor: '#ffffff', logging: false };
  return (await html2canvas(view as unknown as HTMLElement, options)).toDataURL('image/png');
}
