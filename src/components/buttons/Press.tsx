import type { ReactNode } from 'react';
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import { joinLabels } from '../visibility/joinLabels';
import { InControl } from '../visibility/ownStop';
import { textContentOf } from '../visibility/textContentOf';
import { spaceBar } from './spaceBar';
import { useTouchArea } from './touchArea';
import { useKeptFocus } from './useKeptFocus';
import { useDoublePressFilter } from './useDoublePressFilter';

/** Opacity of links while they are held or disabled. */
export const DIMMED = 0.3;

type Look<Value> = Value | ((isHeld: boolean) => Value);
const lookOf = <Value,>(look: Look<Value>, isHeld: boolean) =>
  typeof look === 'function' ? (look as (isHeld: boolean) => Value)(isHeld) : look;

export interface PressProps extends Omit<PressableProps, 'children' | 'onPress' | 'style'> {
  /** Runs when the finger is lifted on the control. One that scrolled or slid away from it presses nothing. */
  onPress?: (() => void) | null;
  style?: Look<StyleProp<ViewStyle>>;
  children?: Look<ReactNode>;
  /** What it belongs to, where a screen has several of its kind: a screen reader says it behind the control's own name. */
  about?: string;
  /** Opacity while a finger is on it. */
  heldOpacity?: number;
  /** It is large enough for a finger, so it isn't measured. For lists with many controls. */
  isLarge?: boolean;
}

/** What all buttons, links and other touchables are made of. */
export function Press({ onPress, style, children, about, heldOpacity = 1, isLarge, ...given }: PressProps) {
  const isMeant = useDoublePressFilter();
  const touchArea = useTouchArea();
  const isOff = !!given.disabled;
  const keptFocus = useKeptFocus(isOff);
  const press = () => !isOff && onPress?.();
  const nameNow = () => given.accessibilityLabel ?? textContentOf(lookOf(children, false));
  return (
    <Pressable
      accessibilityRole="button"
      {...(!isLarge && touchArea)}
      {...spaceBar(given, press)}
      {...given}
      {...keptFocus}
      {...(about && {
        accessibilityLabel: joinLabels(nameNow(), about),
      })}
      onPress={event => isMeant(event, nameNow()) && press()}
      style={({ pressed }) => [
        lookOf(style, pressed && !isOff),
        pressed && !isOff && heldOpacity < 1 && { opacity: heldOpacity },
      ]}
    >
      {({ pressed }) => (
        <InControl value={given.accessible !== false}>{lookOf(children, pressed && !isOff)}</InControl>
      )}
    </Pressable>
  );
}
