import type { ReactNode } from 'react';
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import { joinLabels } from '../visibility/joinLabels';
import { textContentOf } from '../visibility/textContentOf';
import { InsideControl } from '../visibility/useLabelledViewProps';
import { getSpaceBarProps } from './getSpaceBarProps';
import { useTouchArea } from './touchArea';
import { useDoublePressFilter } from './useDoublePressFilter';
import { useKeepFocus } from './useKeepFocus';

/** The opacity of links while they are pressed or disabled. */
export const DIMMED_OPACITY = 0.3;

type PressDependent<Value> = Value | ((isPressed: boolean) => Value);
const resolve = <Value,>(value: PressDependent<Value>, isPressed: boolean) =>
  typeof value === 'function' ? (value as (isPressed: boolean) => Value)(isPressed) : value;

export interface PressProps extends Omit<PressableProps, 'children' | 'onPress' | 'style'> {
  /**
   * Called when the finger is lifted from the control. If the finger has scrolled or moved away, nothing is pressed.
   */
  onPress?: (() => void) | null;
  style?: PressDependent<StyleProp<ViewStyle>>;
  children?: PressDependent<ReactNode>;
  /**
   * The item that the control belongs to, if a screen has several such controls: screen readers say it after the label.
   */
  itemName?: string;
  /** The opacity while the control is pressed. */
  pressedOpacity?: number;
  /** The control is large enough to be touched, so it isn't measured. Use this in lists with many controls. */
  isLarge?: boolean;
}

/** The base of all buttons, links and other controls that can be pressed. */
export function Press({
  onPress,
  style,
  children,
  itemName,
  pressedOpacity = 1,
  isLarge,
  ...rest
}: PressProps) {
  const isIntentional = useDoublePressFilter();
  const touchArea = useTouchArea();
  const isDisabled = !!rest.disabled;
  const keptFocus = useKeepFocus(isDisabled);
  const press = () => !isDisabled && onPress?.();
  const getLabel = () => rest.accessibilityLabel ?? textContentOf(resolve(children, false));
  return (
    <Pressable
      accessibilityRole="button"
      {...(!isLarge && touchArea)}
      {...getSpaceBarProps(rest, press)}
      {...rest}
      {...keptFocus}
      {...(itemName && {
        accessibilityLabel: joinLabels(getLabel(), itemName),
      })}
      onPress={event => isIntentional(event, getLabel()) && press()}
      style={({ pressed }) => [
        resolve(style, pressed && !isDisabled),
        pressed && !isDisabled && pressedOpacity < 1 && { opacity: pressedOpacity },
      ]}
    >
      {({ pressed }) => (
        <InsideControl value={rest.accessible !== false}>
          {resolve(children, pressed && !isDisabled)}
        </InsideControl>
      )}
    </Pressable>
  );
}
