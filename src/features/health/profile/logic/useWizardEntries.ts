import { useEffect, useRef } from 'react';
import { store } from '@/base/store/handle';
import { accountHolder, accountHolderId } from '@/base/store/patient';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/wrapper';
import { postHPEntry, type HealthProfileEntry } from '../../data/readings';
import { emitChange } from '../../logic/changes';
import { entryFailed, type EntryContext } from '../../logic/entryFaults';

type Members = Omit<HealthProfileEntry, 'userId'>;

/** The answers are always about the account holder, whoever of the family is in use. */
function aboutHolder() {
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
 * Saves the answers page by page, never two at a time. One of `saveBehind` that the service hasn't answered is sent again
 * with the next one; where none follows, the person is told. A refused one never goes along: the next would be refused
 * with it.
 */
export function useWizardEntries(
  place: EntryContext,
  onRefused: (members: Members) => void,
  onboarding = false,
) {
  const queue = useRef<Promise<unknown>>(Promise.resolve());
  const unsaved = useRef<{ members: Members; error: unknown }>(undefined);
  const isOpen = useRef(true);

  function reportUnsaved() {
    if (unsaved.current) entryFailed(unsaved.current.error, place);
    unsaved.current = undefined;
  }
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
      reportUnsaved();
    };
  }, []);

  function save(members: Members) {
    const saved = queue.current.then(async () => {
      const all = { ...unsaved.current?.members, ...members };
      try {
        await sendRequest(postHPEntry, {
          params: { ...aboutHolder(), ...all, ...(onboarding && { onboarding }) },
        });
      } catch (error) {
        if (!isTransientError(error as ApiError)) {
          const before = unsaved.current?.members;
          unsaved.current = undefined;
          // Whichever of them was refused: what was sent along goes by itself now.
          if (before) saveBehind(before);
          else onRefused(members);
        }
        throw error;
      }
      unsaved.current = undefined;
      store.dispatch(userPreferencesCreators.setHealthProfile(true));
      if (Object.keys(all).length) emitChange();
    });
    queue.current = saved.catch(() => {});
    return saved;
  }

  /** Saves while the person goes on. */
  function saveBehind(members: Members) {
    save(members).catch((error: ApiError) => {
      if (!isOpen.current || !isTransientError(error)) return entryFailed(error, place);
      unsaved.current = { members: { ...unsaved.current?.members, ...members }, error };
    });
  }
  return { save, saveBehind };
}
