import type { HostInstance } from 'react-native';

/** Makes the screen reader announce a new text, after it has finished its current one. */
export type Announce = (text: string) => void;

/** Tells the screen reader which screen has opened, if the system doesn't. */
export type AnnounceTitle = (title?: string) => void;

/** Moves the focus to the invalid control in a section of a form. */
export type FocusError = (formSection: HostInstance) => void;

/** The props for a text in another language than the rest of the screen, so that a screen reader changes its voice. */
export type GetSpeechLanguageProps = (language: string) => object;
