import { onSessionEnd } from '@/base/helpers/sessionBound';
import type { CountryPickerEntry } from '@/components/sheets/CountryPickerBottomSheet';
import type { ContactFields } from './contactForm';

/** An unsent message to the service desk. */
export interface Draft extends Omit<ContactFields, 'countryCode'> {
  /** The country of a guest's mobile number, once it is selected. */
  country?: CountryPickerEntry;
}

let storedDraft: Draft | undefined;
onSessionEnd(() => void (storedDraft = undefined));

/** The draft is kept when the user leaves the page, until the message is sent or the session ends. */
export const storeDraft = (draft?: Draft) => void (storedDraft = draft);
export const getStoredDraft = () => storedDraft;
