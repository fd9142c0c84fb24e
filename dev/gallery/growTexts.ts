import { StyleSheet, Text, TextInput, type TextProps } from 'react-native';
import { readView } from './view';

interface Drawn {
  render: (props: TextProps, ref: unknown) => unknown;
}

let factor = 1;

/** Android draws texts in the size that its user has set. A browser does not know that: here it learns it. */
export function growTexts(): void {
  const follow = () => {
    factor = Number(readView().textSize);
  };
  follow();
  window.addEventListener('hashchange', follow);
  for (const component of [Text, TextInput] as unknown as Drawn[]) {
    const draw = component.render;
    component.render = (props, ref) => draw(props.allowFontScaling === false ? props : grown(props), ref);
  }
}

function grown(props: TextProps): TextProps {
  if (factor === 1) return props;
  const { fontSize = 14, lineHeight } = StyleSheet.flatten(props.style) ?? {};
  const size = { fontSize: fontSize * factor, ...(lineHeight ? { lineHeight: lineHeight * factor } : null) };
  return { ...props, style: [props.style, size] };
}
