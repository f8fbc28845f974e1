import { useEffect, useEffectEvent, useState } from 'react';
import { deviceEvents } from '@/platform/events';

const open = new Set<() => void>();

/** Answers "CloseAllModals": every open sheet goes, also one that its owner would keep, then "ModalClosed" is said. */
export const answerCloseAllModals = () =>
  deviceEvents.on('CloseAllModals', () => {
    for (const putAway of open) putAway();
    deviceEvents.emit('ModalClosed');
  });

/** Whether a sheet that its owner shows was put away with all others. The next showing begins afresh. */
export function usePutAway(visible: boolean, onClose?: () => void) {
  const [isPutAway, setIsPutAway] = useState(false);
  const putAway = useEffectEvent(() => {
    setIsPutAway(true);
    onClose?.();
  });
  useEffect(() => {
    if (!visible) return;
    const close = () => putAway();
    open.add(close);
    return () => {
      open.delete(close);
      setIsPutAway(false);
    };
  }, [visible]);
  return isPutAway;
}
