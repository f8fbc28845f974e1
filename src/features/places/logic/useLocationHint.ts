import { useState } from 'react';
import { useWhileFocused } from '@/base/navigation/useWhileFocused';
import { App_Common_Configs } from '@/base/helpers/flagsAppCommon';
import { deviceEvents } from '@/platform/events';
import type { LocationRemark } from './locationHints';

const SHOW_MS = 500;
const HIDE_MS = 5000;
const hideMs = () => App_Common_Configs.APP_CONFIG_FLAGS?.app_common.addressTooltipHideInMs ?? HIDE_MS;

/** The hint to show now, if it is for this screen. */
export function useLocationHint() {
  const [hint, setHint] = useState<LocationRemark>();
  useWhileFocused(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stop = deviceEvents.on('ShowTooltipAndToast', next => {
      if (!next.hideTooltip && !next.tooltipMessage) return;
      clearTimeout(timer);
      if (next.hideTooltip) return setHint(undefined);
      timer = setTimeout(() => {
        setHint(next);
        timer = setTimeout(setHint, hideMs(), undefined);
      }, SHOW_MS);
    });
    return () => {
      stop();
      clearTimeout(timer);
      setHint(undefined);
    };
  });
  return { hint, hide: () => setHint(undefined) };
}
