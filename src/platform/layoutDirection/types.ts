import type { ViewStyle } from 'react-native';

/**
 * Sets the direction of the platform's own views. On phones this takes effect at the next start, in browsers
 * immediately.
 */
export type SetLayoutDirection = (rightToLeft: boolean, language: string) => void;

/** The props of the outermost view, from which all views inside get their direction, already for the first layout. */
export type DirectionProps = (rightToLeft: boolean) => { style: ViewStyle; dir?: 'rtl' | 'ltr' };

/** The text alignment of inputs, at the side where a line begins. */
export type GetInputAlignment = (rightToLeft: boolean) => 'left' | 'right' | 'start';

/**
 * Converts the `x` of a horizontal scroll view to the distance from the side where reading begins, or such a distance
 * back to an `x`. `maxOffset` is the largest possible distance.
 */
export type ConvertScrollOffset = (x: number, maxOffset: number, rightToLeft: boolean) => number;
