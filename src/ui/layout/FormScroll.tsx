import { type Ref, use, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { InvalidFieldsContext } from '../controls/fields/invalidFields';

/** The scroll view of a form. A refused save scrolls it to the first invalid field. */
export function FormScroll({ ref, ...scroll }: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const fields = use(InvalidFieldsContext);
  const own = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => own.current as ScrollView);
  useLayoutEffect(() => {
    // A list that a field opens over the form has the same context.
    if (!fields || fields.body) return;
    fields.body = own.current;
    return () => {
      fields.body = null;
    };
  }, [fields]);
  return <ScrollView keyboardShouldPersistTaps="handled" {...scroll} ref={own} />;
}
