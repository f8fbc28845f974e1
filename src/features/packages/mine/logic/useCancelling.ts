import { useState } from 'react';
import { errorToast, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';

interface Options {
  readReasons: () => Promise<readonly string[]>;
  /** Says what the service has answered. */
  cancel: (reason: string) => Promise<string | undefined>;
  /** Reads it anew, whatever was answered: it may be cancelled though the answer got lost. */
  onAsked: () => void;
}

/** Calls off what somebody has bought: they say why, and it is asked for once. */
export function useCancelling({ readReasons, cancel, onAsked }: Options) {
  const [reasons, setReasons] = useState<readonly string[]>();
  const opening = useAct(() => readReasons().then(setReasons, errorToast));
  const cancelling = useAct(async (reason: string) => {
    setReasons(undefined);
    try {
      successToast(await cancel(reason));
    } catch (error) {
      errorToast(error);
    }
    onAsked();
  });
  return {
    isActing: opening.isActing || cancelling.isActing,
    ask: () => void opening.run(),
    sheet: {
      reasons,
      onClose: () => setReasons(undefined),
      onConfirm: (reason: string) => void cancelling.run(reason),
    },
  };
}
