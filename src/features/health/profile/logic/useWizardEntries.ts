import { useEffect, useRef } from 'react';
import { store } from '@/base/store/handle';
import { accountHolder, holderId } from '@/base/store/patient';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { ask } from '@/server/network/wrapper';
import { postHPEntry, type HealthProfileEntry } from '../../data/readings';
import { emitAction, emitBanner, emitFeed } from '../../logic/changes';
import { entryFailed, type Place } from '../../logic/entryFaults';

type Members = Omit<HealthProfileEntry, 'userId'>;

/** The questions are those of the account holder, whoever of the family is in use. */
function aboutHolder() {
  const state = store.getState();
  const holder = accountHolder(state);
  return {
    userId: holderId(state),
    gender: holder?.gender,
    mobileNumber: state.userReducer.loggedInUser.mobileNumber,
    age: holder?.birthDate,
  };
}

/**
 * Saves the answers of one page after the other, never two at a time. An answer for which nobody has waited goes along
 * with the next one if it couldn't be saved; without a next one its person is told.
 */
export function useWizardEntries(place: Place, onboarding = false) {
  const line = useRef<Promise<unknown>>(Promise.resolve());
  const left = useRef<{ members: Members; error: unknown }>(undefined);
  const isOpen = useRef(true);

  function tellOfLeft() {
    if (left.current) entryFailed(left.current.error, place);
    left.current = undefined;
  }
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
      tellOfLeft();
    };
  }, []);

  function save(members: Members) {
    const saved = line.current.then(async () => {
      const all = { ...left.current?.members, ...members };
      await ask(postHPEntry, { params: { ...aboutHolder(), ...all, ...(onboarding && { onboarding }) } });
      left.current = undefined;
      store.dispatch(userPreferencesCreators.setHealthProfile(true));
      if (!Object.keys(all).length) return;
      emitAction();
      emitBanner();
      emitFeed();
    });
    line.current = saved.catch(() => {});
    return saved;
  }

  return {
    save,
    /** Saves what somebody doesn't wait for. */
    saveBehind(members: Members) {
      save(members).catch((error: unknown) => {
        left.current = { members: { ...left.current?.members, ...members }, error };
        if (!isOpen.current) tellOfLeft();
      });
    },
  };
}
