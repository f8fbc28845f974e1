import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useRef } from 'react';
import { Dimensions, View, type HostInstance, type ViewProps } from 'react-native';

interface Props extends ViewProps {
  /** Called when the visibility changes, and the first time always with false. */
  onChange: (isVisible: boolean) => void;
  /** Milliseconds between two checks. */
  delay?: number;
  disabled?: boolean;
  /** The visible area from the top left corner of the window. The default is the whole window. */
  parentViewSize?: { width: number; height: number };
}

/**
 * Reports whether the full height of a section is inside the visible area. It checks this from time to time instead of
 * following the scrolling, so it works in any list or carousel.
 */
export function InViewPort({ onChange, delay = 1500, disabled = false, parentViewSize, ...rest }: Props) {
  const view = useRef<HostInstance>(null);
  const position = useRef({ top: 0, bottom: 0, right: 0 });
  const reported = useRef<boolean>(undefined);
  const screen = use(NavigationContext);

  const check = useEffectEvent(() => {
    // Measuring is asynchronous, so each check uses the position from the check before.
    const { top, bottom, right } = position.current;
    view.current?.measureInWindow((x, y, width, height) => {
      position.current = { top: y, bottom: y + height, right: x + width };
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
    const cleanups = [stop, screen?.addListener('focus', start), screen?.addListener('blur', stop)];
    return () => cleanups.forEach(cleanup => cleanup?.());
  }, [screen, disabled, delay]);

  // Otherwise the platform may remove the view from the native tree, and it can't be measured.
  return <View ref={view} collapsable={false} {...rest} />;
}
