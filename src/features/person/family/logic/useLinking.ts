import { useState } from 'react';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { accountHolderId } from '@/base/store/patient';
import { store } from '@/base/store/handle';
import { getLocalizedText } from '@/base/texts/text';
import { refreshProfiles } from '@/features/person/data/profileList';
import { addFamilyMember, type HospitalProfile } from '@/features/person/data/profiles';
import type { ApiError } from '@/server/network/send';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import type { MemberEvents } from '../../logic/memberEvents';

export interface LinkingOptions {
  /** The people whom the hospital has under the account's mobile number. */
  found: readonly HospitalProfile[];
  /**
   * Whether several people can be linked at once, each with a relationship. Otherwise only one can, and the
   * relationship is optional.
   */
  isWholeFamily: boolean;
  events: MemberEvents;
  onBegin?: () => void;
  onDecline?: () => void;
  /** Called with the new ids of the linked people. */
  onLinked: (ids: string[]) => void;
  /** Called when the answer is that none of them is a relative. */
  onUnrelated: () => void;
}

/** Names of what can be missing: the choice, the consent, or, by somebody's id, their relationship. */
const CHOICE = 'choice';
export const CONSENT = 'consent';

/** Links people whom the hospital has found to the family. */
export function useLinking({ found, isWholeFamily, events, ...given }: LinkingOptions) {
  const isOnly = found.length === 1;
  const [chosen, setChosen] = useRestorableState('relatives', () => (isOnly ? [found[0]!.hisSystemId] : []));
  const [relationships, setRelationships] = useRestorableState<Record<string, string | undefined>>(
    'relationships',
    {},
  );
  const [hasConsented, setHasConsented] = useState(false);
  const [told, setTold] = useState<readonly string[]>([]);

  const missing = [
    ...(chosen.length ? [] : [CHOICE]),
    ...(hasConsented ? [] : [CONSENT]),
    ...(isWholeFamily ? chosen.filter(id => !relationships[id]) : []),
  ];
  const texts: Partial<Record<string, string>> = {
    [CHOICE]: getLocalizedText('FamilyMembers.NoProfileSelectedError'),
    [CONSENT]: getLocalizedText('FamilyMembers.AcceptTerms'),
  };
  const textOf = (fault: string) => texts[fault] ?? getLocalizedText('Validator.validRalationship');
  const shown = (fault: string) =>
    told.includes(fault) && missing.includes(fault) ? textOf(fault) : undefined;

  const answer = useMutation(async (isFamily: boolean) => {
    const id = accountHolderId(store.getState());
    const people = isFamily ? found.filter(({ hisSystemId }) => chosen.includes(hisSystemId)) : found;
    const body = people.map(person => {
      const relationship = isFamily && relationships[person.hisSystemId];
      return { ...person, isSelectedProfile: isFamily, ...(relationship && { relationship }) };
    });
    try {
      const { body: linked = [] } = await sendRequest(addFamilyMember, {
        params: { id, body },
        showLoader: true,
      });
      if (!isFamily) return given.onUnrelated();
      events.added();
      // If this fails, the list is read again when it is next opened.
      await refreshProfiles().catch(() => {});
      successToast(getLocalizedText('FamilyMembers.linked'));
      given.onLinked(linked.map(member => member.id));
    } catch (error) {
      events.failed(error as ApiError);
      errorToast(error);
    }
  });

  return {
    isOnly,
    isWholeFamily,
    isPending: answer.isPending,
    hasConsented,
    setHasConsented,
    isChosen: (id: string) => chosen.includes(id),
    relationshipTo: (id: string) => relationships[id] ?? '',
    choiceError: shown(CHOICE),
    consentError: shown(CONSENT),
    relationshipError: shown,
    toggle: (id: string) =>
      setChosen(before =>
        before.includes(id) ? before.filter(other => other !== id) : isWholeFamily ? [...before, id] : [id],
      ),
    relate: (id: string, relationship: string) =>
      setRelationships(before => ({ ...before, [id]: relationship })),
    /** Links the chosen people. If something is missing, it does nothing and returns the first missing thing. */
    link(): string | undefined {
      setTold(missing);
      for (const fault of missing) events.incomplete(textOf(fault));
      if (missing.length) return missing[0];
      given.onBegin?.();
      void answer.mutate(true);
      return undefined;
    },
    decline() {
      given.onDecline?.();
      void answer.mutate(false);
    },
  };
}

export type Linking = ReturnType<typeof useLinking>;
