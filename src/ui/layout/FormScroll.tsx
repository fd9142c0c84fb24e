import {
  createContext,
  type Ref,
  type RefObject,
  use,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from 'react';
import { ScrollView, type ScrollViewProps, type View } from 'react-native';
import { InvalidFieldsContext } from '../controls/fields/invalidFields';
import { scrollIntoView } from '../scrollIntoView';

const ScrollContext = createContext<RefObject<ScrollView | null> | null>(null);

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
  return (
    <ScrollContext value={own}>
      <ScrollView keyboardShouldPersistTaps="handled" {...scroll} ref={own} />
    </ScrollContext>
  );
}

/** Returns the ref for a part of the form that opens on a press, perhaps below the visible area. */
export function useOpenPart(isOpen: boolean) {
  const scroll = use(ScrollContext);
  const part = useRef<View>(null);
  useEffect(() => {
    if (isOpen && scroll && part.current) void scrollIntoView(scroll.current, part.current);
  }, [isOpen, scroll]);
  return part;
}
