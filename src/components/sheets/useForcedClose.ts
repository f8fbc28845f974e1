import { useEffect, useEffectEvent, useState } from 'react';
import { deviceEvents } from '@/platform/events';

const openSheets = new Set<() => void>();

/** On "CloseAllModals" all open sheets close, even those that the user can't close. Then "ModalClosed" is emitted. */
export const answerCloseAllModals = () =>
  deviceEvents.on('CloseAllModals', () => {
    for (const forceClose of openSheets) forceClose();
    deviceEvents.emit('ModalClosed');
  });

/**
 * Whether "CloseAllModals" has closed a sheet although its `visible` is still true. The sheet can open again after its
 * parent has set `visible` to false.
 */
export function useForcedClose(visible: boolean, onClose?: () => void) {
  const [isForceClosed, setIsForceClosed] = useState(false);
  const forceClose = useEffectEvent(() => {
    setIsForceClosed(true);
    onClose?.();
  });
  useEffect(() => {
    if (!visible) return;
    const close = () => forceClose();
    openSheets.add(close);
    return () => {
      openSheets.delete(close);
      setIsForceClosed(false);
    };
  }, [visible]);
  return isForceClosed;
}
