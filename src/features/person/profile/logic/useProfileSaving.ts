import { useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { useState } from 'react';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { completeProfile, editProfile } from '@/features/person/data/profiles';
import type { ApiError } from '@/server/network/send';
import { errorToast } from '@/server/network/toasts';
import { sendRequest } from '@/server/network/wrapper';
import { refuseUnsaved } from './codeStep';
import { answerRefusal, knownRefusals, type Refusal } from './refusals';

type Saved = Patient & { status: number };

interface Options {
  isEdit: boolean;
  /** What the page is called. */
  title: TextKey;
  /** The parameters for the screen that confirms another mobile number by a code. */
  codeStep: object;
  /** The statuses that mean that the profile is saved. */
  accepted?: readonly number[];
  /** Called with the answer, and whether the user is still on the form. If not, no other screen opens. */
  saved: (answer: Saved, isHere: boolean) => void;
  onFailure?: (error: ApiError) => void;
}

/** Saves a profile, and shows the reason if it is refused. */
export function useProfileSaving({ isEdit, title, codeStep, accepted, saved, onFailure }: Options) {
  const navigation = useNavigation();
  const [refusal, setRefusal] = useState<Refusal>();
  const [isSaved, setIsSaved] = useState(false);

  async function save(body: Patient): Promise<Refusal | undefined> {
    let answer: Saved;
    try {
      answer = await sendRequest(isEdit ? editProfile : completeProfile, { params: body, showLoader: true });
      refuseUnsaved(answer, accepted);
    } catch (raised) {
      const error = raised as ApiError;
      onFailure?.(error);
      if (!navigation.isFocused()) {
        errorToast(error, getLocalizedText(title));
        return undefined;
      }
      const next = answerRefusal(error, knownRefusals[isEdit ? 'edit' : 'registration'], { body, codeStep });
      setRefusal(next);
      return next;
    }
    setIsSaved(true);
    saved(answer, navigation.isFocused());
    return undefined;
  }

  return { save, isSaved, refusal, setRefusal };
}
