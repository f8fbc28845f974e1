import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useRef } from 'react';
import { Dimensions, View, type HostInstance, type ViewProps } from 'react-native';

interface Props extends ViewProps {
  /** Told of each new judgement, the first time always "not visible". */
  onChange: (isVisible: boolean) => void;
  /** Milliseconds between two checks. */
  delay?: number;
  disabled?: boolean;
  /** The part of the window, from its top left corner, in which the section counts as visible. */
  parentViewSize?: { width: number; height: number };
}

/**
 * Tells whether a section stands wholly inside the visible area. It looks from time to time instead of following
 * scrolling, so it works alike in any list or carousel.
 */
export function InViewPort({ onChange, delay = 1500, disabled = false, parentViewSize, ...given }: Props) {
  const view = useRef<HostInstance>(null);
  const place = useRef({ top: 0, bottom: 0, right: 0 });
  const reported = useRef<boolean>(undefined);
  const screen = use(NavigationContext);

  const check = useEffectEvent(() => {
    // Measuring takes a moment, so this judges by the place that was found last time.
    const { top, bottom, right } = place.current;
    view.current?.measureInWindow((x, y, width, height) => {
      place.current = { top: y, bottom: y + height, right: x + width };
    });
    const limit = parentViewSize ?? Dimensions.get('window');
    const isVisible = bottom !== 0 && top >= 0 && bottom <= limit.height && right > 0 && right <= limit.width;
    if (isVisible === reported.current) return;
    reported.current = isVisible;
    onChange(isVisible);
  });

  useEffect(() => {
    if (disabled) return;
    let timer: ReturnType<typeof setInterval> | undefined;
    const stop = () => clearInterval(timer);
    const start = () => {
      stop();
      timer = setInterval(() => check(), delay);
    };
    if (screen?.isFocused() ?? true) start();
    const ends = [stop, screen?.addListener('focus', start), screen?.addListener('blur', stop)];
    return () => ends.forEach(end => end?.());
  }, [screen, disabled, delay]);

  // A view that the platform folds away can't be measured.
  return <View ref={view} collapsable={false} {...given} />;
}
