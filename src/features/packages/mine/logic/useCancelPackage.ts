import { useState } from 'react';
import { useKept } from '@/base/navigation/useKept';
import { getLocalizedText } from '@/base/texts/text';
import { errorToast, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';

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
  const [chosen, setChosen] = useKept<string>('reason');
  const opening = useAct(() => readReasons().then(setReasons, errorToast));
  const cancelling = useAct(async (reason: string) => {
    setReasons(undefined);
    try {
      successToast(await cancel(reason));
    } catch (error) {
      errorToast(error, getLocalizedText('MyPackage.cancel'));
    }
    onAsked();
  });
  return {
    isActing: opening.isActing || cancelling.isActing,
    ask: () => void opening.run(),
    sheet: {
      visible: !!reasons,
      reasons: (reasons ?? []).map(text => ({ value: text, text })),
      chosen,
      onChoose: setChosen,
      onClose: () => setReasons(undefined),
      onConfirm: () => void cancelling.run(chosen!),
    },
  };
}
