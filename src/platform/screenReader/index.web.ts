import type { FocusOnFault, SayAloud, SpokenIn } from './types';

/** Browsers say the live regions of a page by themselves. */
export const sayAloud: SayAloud = () => {};

/** If no control is marked as wrong, the first one gets the focus. */
export const focusOnFault: FocusOnFault = part => {
  const element = part as unknown as HTMLElement;
  const control =
    element.querySelector<HTMLElement>('[aria-invalid=true], [aria-describedby]') ??
    element.querySelector<HTMLElement>('input, button, [tabindex="0"]');
  control?.focus({ preventScroll: true });
};

// As a property of the text it would cost the first question several milliseconds: the side on which the language begins
// would be looked up.
export const spokenIn: SpokenIn = language => ({
  ref: (element: HTMLElement | null) => element?.setAttribute('lang', language),
});
