import { useState } from 'react';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { accountHolderId } from '@/base/store/patient';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { refreshProfiles } from '@/features/person/data/profileList';
import { addFamilyMember, type HospitalProfile } from '@/features/person/data/profiles';
import type { ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import type { MemberEvents } from '../../logic/memberEvents';

export interface LinkingOptions {
  /** The people whom the hospital has under the account's mobile number. */
  hospitalProfiles: readonly HospitalProfile[];
  /**
   * Whether several people can be linked at the same time, each with a relationship. Otherwise only one can, and the
   * relationship is optional.
   */
  canLinkSeveral: boolean;
  events: MemberEvents;
  onBegin?: () => void;
  onDecline?: () => void;
  /** Called with the new ids of the linked people. */
  onLinked: (ids: string[]) => void;
  /** Called when the account holder has answered that none of these people is a relative. */
  onUnrelated: () => void;
}

/** The names of what can be missing: the choice, the consent, or, named by a person's id, the relationship. */
const CHOICE = 'choice';
export const CONSENT = 'consent';

/** Links people whom the hospital has found to the family of the account. */
export function useLinking({ hospitalProfiles, canLinkSeveral, events, ...rest }: LinkingOptions) {
  const isSingle = hospitalProfiles.length === 1;
  const [selectedIds, setSelectedIds] = useRestorableState('relatives', () =>
    isSingle ? [hospitalProfiles[0]!.hisSystemId] : [],
  );
  const [relationships, setRelationships] = useRestorableState<Record<string, string | undefined>>(
    'relationships',
    {},
  );
  const [hasConsented, setHasConsented] = useState(false);
  const [reported, setReported] = useState<readonly string[]>([]);

  const missing = [
    ...(selectedIds.length ? [] : [CHOICE]),
    ...(hasConsented ? [] : [CONSENT]),
    ...(canLinkSeveral ? selectedIds.filter(id => !relationships[id]) : []),
  ];
  const texts: Partial<Record<string, string>> = {
    [CHOICE]: getLocalizedText('FamilyMembers.NoProfileSelectedError'),
    [CONSENT]: getLocalizedText('FamilyMembers.AcceptTerms'),
  };
  const getErrorText = (item: string) => texts[item] ?? getLocalizedText('Validator.validRalationship');
  const getVisibleError = (item: string) =>
    reported.includes(item) && missing.includes(item) ? getErrorText(item) : undefined;

  const submission = useMutation(async ({ isFamily }: { isFamily: boolean }) => {
    const id = accountHolderId(store.getState());
    const people = isFamily
      ? hospitalProfiles.filter(({ hisSystemId }) => selectedIds.includes(hisSystemId))
      : hospitalProfiles;
    const body = people.map(person => {
      const relationship = isFamily && relationships[person.hisSystemId];
      return { ...person, isSelectedProfile: isFamily, ...(relationship && { relationship }) };
    });
    try {
      const { body: linked = [] } = await sendRequest(addFamilyMember, {
        params: { id, body },
        showLoader: true,
      });
      if (!isFamily) return rest.onUnrelated();
      events.added();
      // If this fails, the list is read again when it is next opened.
      await refreshProfiles().catch(() => {});
      successToast(getLocalizedText('FamilyMembers.linked'));
      rest.onLinked(linked.map(member => member.id));
    } catch (error) {
      events.failed(error as ApiError);
      errorToast(error);
    }
  });

  return {
    isSingle,
    canLinkSeveral,
    isPending: submission.isPending,
    hasConsented,
    setHasConsented,
    isSelected: (id: string) => selectedIds.includes(id),
    getRelationship: (id: string) => relationships[id] ?? '',
    choiceError: getVisibleError(CHOICE),
    consentError: getVisibleError(CONSENT),
    relationshipError: getVisibleError,
    toggle: (id: string) =>
      setSelectedIds(before =>
        before.includes(id)
          ? before.filter(selectedId => selectedId !== id)
          : canLinkSeveral
            ? [...before, id]
            : [id],
      ),
    setRelationship: (id: string, relationship: string) =>
      setRelationships(before => ({ ...before, [id]: relationship })),
    /**
     * Links the selected people. If something is missing, sends nothing, and returns the name of the first missing
     * thing.
     */
    link(): string | undefined {
      setReported(missing);
      for (const item of missing) events.incomplete(getErrorText(item));
      if (missing.length) return missing[0];
      rest.onBegin?.();
      void submission.mutateAsync({ isFamily: true });
      return undefined;
    },
    decline() {
      rest.onDecline?.();
      void submission.mutateAsync({ isFamily: false });
    },
  };
}

export type Linking = ReturnType<typeof useLinking>;
