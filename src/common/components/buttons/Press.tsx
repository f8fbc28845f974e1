import type { ReactNode } from 'react';
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import { TouchLayer, useTouchArea } from './touchArea';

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
  /** Opacity while a finger is on it. */
  heldOpacity?: number;
}

/** What all buttons, links and other touchables are made of. */
export function Press({ onPress, style, children, heldOpacity = 1, ...given }: PressProps) {
  return (
    <Pressable
      accessibilityRole="button"
      {...useTouchArea()}
      {...given}
      onPress={() => onPress?.()}
      style={({ pressed }) => [
        lookOf(style, pressed),
        pressed && heldOpacity < 1 && { opacity: heldOpacity },
      ]}
    >
      {({ pressed }) => (
        <>
          <TouchLayer />
          {lookOf(children, pressed)}
        </>
      )}
    </Pressable>
  );
}
