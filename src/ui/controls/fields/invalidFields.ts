import { createContext, use, useLayoutEffect, useRef, useState } from 'react';
import type { ScrollView, View } from 'react-native';
import { edgesOf, scrollIntoView } from '@/ui/scrollIntoView';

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
    const fields = await Promise.all(
      [...this.views].map(async (view) => ({ view, ...(await edgesOf(view)) })),
    );
    const [first] = fields.sort((a, b) => a.top - b.top);
    if (first) await scrollIntoView(this.body, first.view);
  }
}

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
