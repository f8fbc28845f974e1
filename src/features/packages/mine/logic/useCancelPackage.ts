import { useState } from 'react';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { getLocalizedText } from '@/base/texts/text';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';

interface Options {
  readReasons: () => Promise<readonly string[]>;
  /** Resolves with the service's message. */
  cancel: (reason: string) => Promise<string | undefined>;
  /** Loads the package again, also after an error: the package may be cancelled even if the answer got lost. */
  onRequestSent: () => void;
}

/** Asks the user for a reason, and cancels a package. */
export function useCancelPackage({ readReasons, cancel, onRequestSent }: Options) {
  /** The reasons to choose from. The sheet is open while they are set. */
  const [reasons, setReasons] = useState<readonly string[]>();
  const [selectedValue, setSelectedValue] = useRestorableState<string>('reason');
  const openingSheet = useMutation(() => readReasons().then(setReasons, errorToast));
  const cancellation = useMutation(async (reason: string) => {
    setReasons(undefined);
    try {
      successToast(await cancel(reason));
    } catch (error) {
      errorToast(error, getLocalizedText('MyPackage.cancel'));
    }
    onRequestSent();
  });
  return {
    isPending: openingSheet.isPending || cancellation.isPending,
    openSheet: () => void openingSheet.mutateAsync(),
    sheet: {
      visible: !!reasons,
      reasons: (reasons ?? []).map(text => ({ value: text, text })),
      selectedValue,
      onSelect: setSelectedValue,
      onClose: () => setReasons(undefined),
      onConfirm: () => void cancellation.mutateAsync(selectedValue!),
    },
  };
}
