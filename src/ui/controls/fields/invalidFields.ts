import { createContext, use, useLayoutEffect, useRef, useState } from 'react';
import type { ScrollView, View } from 'react-native';

/** The fields of a form that are marked as invalid, and the scroll view that holds them. */
class InvalidFields {
  readonly views = new Set<View>();
  body: ScrollView | null = null;

  /** Scrolls to the first one, unless it is in view. Call it after a save was refused. */
  reveal = () => {
    // The refusal marks the fields in the next render.
    setTimeout(() => void this.scrollToFirst());
  };

  private async scrollToFirst() {
    // React Native's types lack these methods.
    const body = this.body as (ScrollView & View & { getInnerViewRef?: () => View | null }) | null;
    const content = body?.getInnerViewRef?.();
    if (!body || !content || this.views.size === 0) return;
    const fields = await Promise.all([...this.views].map(edgesOf));
    const first = fields.reduce((a, b) => (b.top < a.top ? b : a));
    const window = await edgesOf(body);
    if (first.top >= window.top && first.bottom <= window.bottom) return;
    body.scrollTo({ y: Math.max(0, first.top - (await edgesOf(content)).top - MARGIN) });
  }
}

const edgesOf = (view: View) =>
  new Promise<Record<'top' | 'bottom', number>>((resolve) => {
    view.measureInWindow((_left, top, _width, height) => resolve({ top, bottom: top + height }));
  });

const MARGIN = 16;

export const InvalidFieldsContext = createContext<InvalidFields | null>(null);

/** For the owner of a form's save button. */
export const useInvalidFields = () => useState(() => new InvalidFields())[0];

/** Returns the ref for the field's outer view. */
export function useInvalidField(isInvalid: boolean) {
  const fields = use(InvalidFieldsContext);
  const ref = useRef<View>(null);
  useLayoutEffect(() => {
    const view = ref.current;
    if (!isInvalid || !fields || !view) return;
    fields.views.add(view);
    return () => void fields.views.delete(view);
  }, [isInvalid, fields]);
  return ref;
}
