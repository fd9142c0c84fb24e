import { createContext, use, useLayoutEffect, useRef, useState } from 'react';
import type { ScrollView, View } from 'react-native';

/** The fields of a form that are marked as invalid, and the scroll view that holds them. */
class InvalidFields {
  readonly views = new Set<View>();
  body: ScrollView | null = null;

  /** Scrolls to the first one. Call it after a save was refused. */
  reveal = () => {
    // The refusal marks the fields in the next render.
    setTimeout(() => void this.scrollToFirst());
  };

  private async scrollToFirst() {
    // React Native's types lack this method.
    const body = this.body as (ScrollView & { getInnerViewRef?: () => View | null }) | null;
    const content = body?.getInnerViewRef?.();
    if (!content || this.views.size === 0) return;
    const tops = [...this.views].map(
      (view) =>
        new Promise<number>((resolve) => {
          view.measureLayout(
            content,
            (_left, top) => resolve(top),
            () => resolve(Number.POSITIVE_INFINITY),
          );
        }),
    );
    const top = Math.min(...(await Promise.all(tops)));
    if (Number.isFinite(top)) body?.scrollTo({ y: Math.max(0, top - MARGIN) });
  }
}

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
