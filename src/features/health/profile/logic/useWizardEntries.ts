import { useEffect, useRef } from 'react';
import { accountHolder, accountHolderId } from '@/base/store/patient';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { postHPEntry, type HealthProfileEntry } from '../../data/readings';
import { showEntryError, type EntryContext } from '../../logic/entryErrors';
import { emitHealthProfileChange } from '../../logic/healthProfileChanges';

type Entry = Omit<HealthProfileEntry, 'userId'>;

/** The answers always belong to the account holder, whichever family member is active. */
function getAccountHolderData() {
  const state = store.getState();
  const holder = accountHolder(state);
  return {
    userId: accountHolderId(state),
    gender: holder?.gender,
    mobileNumber: state.userReducer.loggedInUser.mobileNumber,
    age: holder?.birthDate,
  };
}

/**
 * Saves the answers page by page, never two at the same time. If `saveInBackground` gets no response, the answer is
 * sent again with the next one, or the user is told if there is no next one. A refused answer is never sent again with
 * others, because they would be refused, too.
 */
export function useWizardEntries(
  context: EntryContext,
  onRefused: (entry: Entry) => void,
  onboarding = false,
) {
  const queue = useRef<Promise<unknown>>(Promise.resolve());
  const unsaved = useRef<{ entry: Entry; error: unknown }>(undefined);
  const isOpen = useRef(true);

  function reportUnsaved() {
    if (unsaved.current) showEntryError(unsaved.current.error, context);
    unsaved.current = undefined;
  }
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
      reportUnsaved();
    };
  }, []);

  function save(entry: Entry) {
    const saved = queue.current.then(async () => {
      const combinedEntry = { ...unsaved.current?.entry, ...entry };
      try {
        await sendRequest(postHPEntry, {
          params: { ...getAccountHolderData(), ...combinedEntry, ...(onboarding && { onboarding }) },
        });
      } catch (error) {
        if (!isTransientError(error as ApiError)) {
          const earlierEntry = unsaved.current?.entry;
          unsaved.current = undefined;
          // It's unknown which of the answers was refused, so the earlier ones are now sent separately.
          if (earlierEntry) saveInBackground(earlierEntry);
          else onRefused(entry);
        }
        throw error;
      }
      unsaved.current = undefined;
      store.dispatch(userPreferencesCreators.setHealthProfile(true));
      if (Object.keys(combinedEntry).length) emitHealthProfileChange();
    });
    queue.current = saved.catch(() => {});
    return saved;
  }

  /** Saves while the user continues. */
  function saveInBackground(entry: Entry) {
    save(entry).catch((error: ApiError) => {
      if (!isOpen.current || !isTransientError(error)) return showEntryError(error, context);
      unsaved.current = { entry: { ...unsaved.current?.entry, ...entry }, error };
    });
  }
  return { save, saveInBackground };
}
