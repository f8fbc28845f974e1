import { onSessionEnd } from '@/base/helpers/sessionBound';
import type { CountryPickerEntry } from '@/components/sheets/CountryPickerBottomSheet';
import type { ContactFields } from './contactForm';

/** What somebody writes to the service desk. */
export interface Draft extends Omit<ContactFields, 'countryCode'> {
  /** That of a guest's mobile number, once it is chosen. */
  country?: CountryPickerEntry;
}

let kept: Draft | undefined;
onSessionEnd(() => void (kept = undefined));

/** It is still there when they have left the page: until it is sent, or the session ends. */
export const keepDraft = (draft?: Draft) => void (kept = draft);
export const keptDraft = () => kept;
