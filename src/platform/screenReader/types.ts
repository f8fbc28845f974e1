import type { HostInstance } from 'react-native';

/** Says a text that has just appeared, after whatever is being said. */
export type SayAloud = (text: string) => void;

/** Brings the focus to what is wrong in a part of a form. */
export type FocusOnFault = (part: HostInstance) => void;

/** For a text in another language than the screen's: a screen reader changes its voice. */
export type SpokenIn = (language: string) => object;
