/** What the application has drawn: host elements and texts. */
export type Drawn = Element | string | (Element | string)[] | null;

interface Element {
  type: string;
  props: Record<string, unknown>;
  children: (Element | string)[] | null;
}

export interface Button {
  /** Without icons. */
  name: string;
  isDisabled: boolean;
  /** With a position, the till ignores a press that comes too soon to have been meant for this button. */
  press: (position?: { pageX: number; pageY: number }) => unknown;
}

const toList = (drawn: Drawn) => (Array.isArray(drawn) ? drawn : drawn ? [drawn] : []);

function* elementsOf(drawn: Drawn): Generator<Element> {
  for (const node of toList(drawn)) {
    if (typeof node === 'string') continue;
    yield node;
    yield* elementsOf(node.children);
  }
}

export const textOf = (drawn: Drawn): string =>
  toList(drawn)
    .map((node) => (typeof node === 'string' ? node : textOf(node.children)))
    .filter(Boolean)
    .join(' ')
    .replace(/\s+/g, ' ')
    .trim();

const dialogOf = (drawn: Drawn) => [...elementsOf(drawn)].findLast(({ type }) => type === 'Modal');

/** The title of the dialog in front, or an empty text. */
export const titleOf = (drawn: Drawn): string => String(dialogOf(drawn)?.props['aria-label'] ?? '');

/** The dialog in front, or else the screen. */
export const inFront = (drawn: Drawn): Drawn => dialogOf(drawn)?.children ?? drawn;

export const buttonsOf = (drawn: Drawn): Button[] =>
  [...elementsOf(drawn)].flatMap(({ type, props, children }) => {
    const { onPress } = props;
    if (type !== 'Pressable' || typeof onPress !== 'function') return [];
    const name = String(props.accessibilityLabel ?? props['aria-label'] ?? textOf(children));
    return {
      name: name.replace(/[^\x20-\u024f₺]/g, '').trim(),
      isDisabled: Boolean(props.disabled),
      press: (nativeEvent) => onPress({ nativeEvent }),
    };
  });

/** The first text field, and its text unless typing replaces it. */
export function fieldOf(drawn: Drawn): { text: string; change: (text: string) => unknown } | undefined {
  const { onChangeText, value, selectTextOnFocus } =
    [...elementsOf(drawn)].find(({ type }) => type === 'TextInput')?.props ?? {};
  return typeof onChangeText === 'function'
    ? { text: selectTextOnFocus ? '' : String(value ?? ''), change: (text) => onChangeText(text) }
    : undefined;
}
