import { useEffect, useRef, type RefObject } from 'react';
import { Keyboard, TextInput, type ScrollViewInstance, type ScrollViewProps } from 'react-native';

/**
 * Scrolls until the focused field stands above the keyboard, with `extra` between them. What it returns belongs to the
 * scroll view.
 */
export function useFieldInSight(
  scroll: RefObject<ScrollViewInstance | null>,
  extra: number,
): Pick<ScrollViewProps, 'onScroll' | 'onFocus' | 'scrollEventThrottle'> {
  const offset = useRef(0);

  function moveUp() {
    // A browser does this by itself, and says that there is none.
    if (!Keyboard.isVisible()) return;
    const top = Keyboard.metrics()!.screenY;
    TextInput.State.currentlyFocusedInput()?.measureInWindow((_x, y, _width, height) => {
      const hidden = y + height + extra - top;
      if (hidden > 0) scroll.current?.scrollTo({ y: offset.current + hidden });
    });
  }

  useEffect(() => {
    const subscription = Keyboard.addListener('keyboardDidShow', moveUp);
    return () => subscription.remove();
  }, []);

  return {
    onScroll: ({ nativeEvent }) => {
      offset.current = nativeEvent.contentOffset.y;
    },
    scrollEventThrottle: 16,
    // With the keyboard up already, the next field gets no event of its own.
    onFocus: moveUp,
  };
}
