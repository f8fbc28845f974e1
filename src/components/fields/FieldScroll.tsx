import { useEffect, useImperativeHandle, useRef, type Ref } from 'react';
import {
  Keyboard,
  ScrollView,
  TextInput,
  type HostInstance,
  type ScrollViewInstance,
  type ScrollViewProps,
} from 'react-native';

/** The space below the field, for its error message. */
const SPACE_BELOW = 48;

/**
 * Scrolls to the focused field while the keyboard is open, since an iPhone doesn't. The parent view makes space for the
 * keyboard.
 */
export function FieldScroll({ ref, ...rest }: ScrollViewProps & { ref?: Ref<ScrollViewInstance> }) {
  const scroll = useRef<ScrollViewInstance>(null);
  useImperativeHandle(ref, () => scroll.current!);
  const focusedField = useRef<HostInstance>(undefined);

  function scrollToField() {
    const keyboard = Keyboard.metrics();
    const field = TextInput.State.currentlyFocusedInput();
    // Screens in the background get the event of the keyboard, too.
    if (!keyboard || !field || field !== focusedField.current) return;
    const [visibleArea, fieldArea] = [scroll.current!.getBoundingClientRect(), field.getBoundingClientRect()];
    const hiddenHeight = fieldArea.bottom + SPACE_BELOW - Math.min(visibleArea.bottom, keyboard.screenY);
    // A field that is higher than the visible area is shown from its beginning.
    const distance = Math.min(hiddenHeight, fieldArea.top - visibleArea.top);
    if (distance > 0) scroll.current!.scrollTo({ y: scroll.current!.scrollTop + distance });
  }

  useEffect(() => {
    const subscription = Keyboard.addListener('keyboardDidShow', scrollToField);
    return () => subscription.remove();
  }, []);

  return (
    <ScrollView
      {...rest}
      ref={scroll}
      onContentSizeChange={(width, height) => {
        rest.onContentSizeChange?.(width, height);
        // A text can grow while the user types.
        scrollToField();
      }}
      onFocus={event => {
        // A sheet is rendered inside the screen that has opened it. That screen must not scroll.
        event.stopPropagation();
        focusedField.current = TextInput.State.currentlyFocusedInput();
        // While the keyboard stays open, it sends no event when another field is focused.
        scrollToField();
      }}
    />
  );
}
