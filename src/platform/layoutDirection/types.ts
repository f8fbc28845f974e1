import type { ViewStyle } from 'react-native';

/** Turns the platform's own views: the phone's from the next start on, the page's at once. */
export type TurnLayout = (rightToLeft: boolean, language: string) => void;

/** What the outermost view needs, so that all views under it have their side from the very first layout on. */
export type DirectionProps = (
  rightToLeft: boolean,
  language: string,
) => { style: ViewStyle; dir?: 'rtl' | 'ltr'; lang?: string };
