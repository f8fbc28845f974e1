import { useState } from 'react';
import { App_Common_Configs } from '@/base/helpers/flagsAppCommon';
import { useWhileFocused } from '@/base/navigation/useWhileFocused';
import { deviceEvents } from '@/platform/events';
import type { LocationMessage } from './locationHints';

const DELAY_MS = 500;
const DISPLAY_TIME_MS = 5000;
const getDisplayTimeMs = () =>
  App_Common_Configs.APP_CONFIG_FLAGS?.app_common.addressTooltipHideInMs ?? DISPLAY_TIME_MS;

/** The hint to show now. Only the focused screen shows hints. */
export function useLocationHint() {
  const [hint, setHint] = useState<LocationMessage>();
  useWhileFocused(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stop = deviceEvents.on('ShowTooltipAndToast', message => {
      if (!message.hideTooltip && !message.tooltipMessage) return;
      clearTimeout(timer);
      if (message.hideTooltip) return setHint(undefined);
      timer = setTimeout(() => {
        setHint(message);
        timer = setTimeout(setHint, getDisplayTimeMs(), undefined);
      }, DELAY_MS);
    });
    return () => {
      stop();
      clearTimeout(timer);
      setHint(undefined);
    };
  });
  return { hint, hide: () => setHint(undefined) };
}
