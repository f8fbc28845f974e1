import type { ViewStyle } from 'react-native';

/** Turns the platform's own views: the phone's from the next start on, the page's at once. */
export type TurnLayout = (rightToLeft: boolean, language: string) => void;

/** What the outermost view needs, so that all views under it have their side from the very first layout on. */
export type DirectionProps = (rightToLeft: boolean) => { style: ViewStyle; dir?: 'rtl' | 'ltr' };

/** The alignment of what somebody types, at the side where reading begins. */
export type TypedSide = (rightToLeft: boolean) => 'left' | 'right' | 'start';

/**
 * Turns the `x` of a sideways scroller into its way from where reading begins, and such a way back into an `x`.
 * `room` is how far it can be scrolled.
 */
export type FromStart = (x: number, room: number, rightToLeft: boolean) => number;
