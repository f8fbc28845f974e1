import type { AnnounceTitle, FocusError, Announce, GetSpeechLanguageProps } from './types';

/** Browsers announce changes in the live regions of a page by themselves. */
export const announce: Announce = () => {};

/** In browsers, `announceScreen` moves the focus to the title. */
export const announceTitle: AnnounceTitle = () => {};

/** If no control is marked as invalid, the first control gets the focus. */
export const focusError: FocusError = formSection => {
  const element = formSection as unknown as HTMLElement;
  const control =
    element.querySelector<HTMLElement>('[aria-invalid=true], [aria-describedby]') ??
    element.querySelector<HTMLElement>('input, button, [tabindex="0"]');
  control?.focus({ preventScroll: true });
};

// This sets the attribute directly. With a `lang` prop, the library would also look up the language's direction, which
// would delay the app's first question by several milliseconds.
export const getSpeechLanguageProps: GetSpeechLanguageProps = language => ({
  ref: (element: HTMLElement | null) => element?.setAttribute('lang', language),
});
