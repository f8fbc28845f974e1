import { useState } from 'react';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { getLocalizedText } from '@/base/texts/text';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';

interface Options {
  readReasons: () => Promise<readonly string[]>;
  /** Resolves to the service's message. */
  cancel: (reason: string) => Promise<string | undefined>;
  /** Reads it anew, whatever was answered: it may be cancelled though the answer got lost. */
  onAsked: () => void;
}

/** Calls off what somebody has bought: they say why, and it is asked for once. */
export function useCancelPackage({ readReasons, cancel, onAsked }: Options) {
  /** The sheet is open while there is a list. */
  const [reasons, setReasons] = useState<readonly string[]>();
  const [selectedValue, setChosen] = useRestorableState<string>('reason');
  const opening = useMutation(() => readReasons().then(setReasons, errorToast));
  const cancelling = useMutation(async (reason: string) => {
    setReasons(undefined);
    try {
      successToast(await cancel(reason));
    } catch (error) {
      errorToast(error, getLocalizedText('MyPackage.cancel'));
    }
    onAsked();
  });
  return {
    isPending: opening.isPending || cancelling.isPending,
    ask: () => void opening.mutate(),
    sheet: {
      visible: !!reasons,
      reasons: (reasons ?? []).map(text => ({ value: text, text })),
      selectedValue,
      onChoose: setChosen,
      onClose: () => setReasons(undefined),
      onConfirm: () => void cancelling.mutate(selectedValue!),
    },
  };
}
