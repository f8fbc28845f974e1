import { useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { useState } from 'react';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { completeProfile, editProfile } from '@/features/person/data/profiles';
import type { ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { assertSaved } from './codeStep';
import { handleRefusal, handledRefusals, type Refusal } from './refusals';

type Saved = Patient & { status: number };

interface Options {
  isEdit: boolean;
  /** The title of the form. */
  title: TextKey;
  /** The parameters for the screen that confirms another mobile number by a code. */
  codeStep: object;
  /** Called with the answer, and whether the user is still on the form. If not, no other screen opens. */
  onSaved: (answer: Saved, isOnForm: boolean) => void;
  onFailure?: (error: ApiError) => void;
}

/** Saves a profile, and shows the reason if it is refused. */
export function useProfileSaving({ isEdit, title, codeStep, onSaved, onFailure }: Options) {
  const navigation = useNavigation();
  const [refusal, setRefusal] = useState<Refusal>();
  const [isSaved, setIsSaved] = useState(false);

  async function save(body: Patient): Promise<Refusal | undefined> {
    let answer: Saved;
    try {
      answer = await sendRequest(isEdit ? editProfile : completeProfile, { params: body, showLoader: true });
      assertSaved(answer);
    } catch (raised) {
      const error = raised as ApiError;
      onFailure?.(error);
      if (!navigation.isFocused()) {
        errorToast(error, getLocalizedText(title));
        return undefined;
      }
      const next = handleRefusal(error, handledRefusals[isEdit ? 'edit' : 'registration'], {
        body,
        codeStep,
      });
      setRefusal(next);
      return next;
    }
    setIsSaved(true);
    onSaved(answer, navigation.isFocused());
    return undefined;
  }

  return { save, isSaved, refusal, setRefusal };
}
