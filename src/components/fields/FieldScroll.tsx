import { useEffect, useImperativeHandle, useRef, type Ref } from 'react';
import {
  Keyboard,
  ScrollView,
  TextInput,
  type HostInstance,
  type ScrollViewInstance,
  type ScrollViewProps,
} from 'react-native';

/** Kept free below the field: what is wrong with it stands there. */
const BELOW = 48;

/** Scrolls to the field in use. Its surroundings make room for the keyboard: an iPhone does neither by itself. */
export function FieldScroll({ ref, ...given }: ScrollViewProps & { ref?: Ref<ScrollViewInstance> }) {
  const scroll = useRef<ScrollViewInstance>(null);
  useImperativeHandle(ref, () => scroll.current!);
  const touched = useRef<HostInstance>(undefined);

  function show() {
    const keyboard = Keyboard.metrics();
    const field = TextInput.State.currentlyFocusedInput();
    // Screens that lie below hear of the keyboard too.
    if (!keyboard || !field || field !== touched.current) return;
    const [room, place] = [scroll.current!.getBoundingClientRect(), field.getBoundingClientRect()];
    const hidden = place.bottom + BELOW - Math.min(room.bottom, keyboard.screenY);
    // A field that is higher than the room is shown from its beginning.
    const way = Math.min(hidden, place.top - room.top);
    if (way > 0) scroll.current!.scrollTo({ y: scroll.current!.scrollTop + way });
  }

  useEffect(() => {
    const subscription = Keyboard.addListener('keyboardDidShow', show);
    return () => subscription.remove();
  }, []);

  return (
    <ScrollView
      {...given}
      ref={scroll}
      onContentSizeChange={(width, height) => {
        given.onContentSizeChange?.(width, height);
        // A message may grow while it is written.
        show();
      }}
      onFocus={event => {
        // A sheet stands inside the screen that has opened it, which must not scroll for it.
        event.stopPropagation();
        touched.current = TextInput.State.currentlyFocusedInput();
        // While the keyboard stays open, a change of field sends no event of its own.
        show();
      }}
    />
  );
}
