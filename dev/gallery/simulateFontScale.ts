/*
 * Wraps the `render` of `Text` and `TextInput` so that font sizes are multiplied by the `textSize`
 * in the URL. Call it once, because a second call would wrap the wrapper and scale twice.
 */
import { StyleSheet, Text, TextInput, type TextProps } from 'react-native';
import { readView } from './view';

interface Renderable {
  render: (props: TextProps, ref: unknown) => unknown;
}

let factor = 1;

/** Simulates Android's font size setting, which the browser does not have. */
export function simulateFontScale(): void {
  const readFactor = () => {
    factor = Number(readView().textSize);
  };
  readFactor();
  window.addEventListener('hashchange', readFactor);
  for (const component of [Text, TextInput] as unknown as Renderable[]) {
    const render = component.render;
    component.render = (props, ref) => render(props.allowFontScaling === false ? props : scaled(props), ref);
  }
}

function scaled(props: TextProps): TextProps {
  if (factor === 1) return props;
  const { fontSize = 14, lineHeight } = StyleSheet.flatten(props.style) ?? {};
  // With a factor of 1.5, size 16 and line height 24 become 24 and 36.
  const size = { fontSize: fontSize * factor, ...(lineHeight ? { lineHeight: lineHeight * factor } : null) };
  return { ...props, style: [props.style, size] };
}
