import { useEffect, useState } from 'react';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { lazyComponent } from '@/base/navigation/lazyComponent';
import { device } from '@/platform/device';
import { deviceEvents } from '@/platform/events';
import { isUpdateForced, type AppUpdateRecord } from './versions';

const UpdateScreen = lazyComponent(async () => (await import('./UpdateScreen')).UpdateScreen);

interface Props {
  /** Called with false when this version can't be used any more. */
  setShowRoutesUI?: (isShown: boolean) => void;
}

/** Replaces all screens if the server no longer supports this version. */
export function ForceUpdateView({ setShowRoutesUI }: Props) {
  const [update, setUpdate] = useState<AppUpdateRecord>();
  useEffect(() => {
    const listen = (record: AppUpdateRecord) => {
      if (!isUpdateForced(device.version, record)) return;
      const { CATEGORY_ZEKO } = GA_TABBAR_EVENT;
      analyticsScreenView({
        screenName: GA_SCREEN_NAME.FORCE_UPGRADE,
        pageType: '',
        category: CATEGORY_ZEKO,
      });
      setUpdate(record);
      setShowRoutesUI?.(false);
    };
    return deviceEvents.on('onAppUpdateFlag', listen);
  }, []);
  return update ? <UpdateScreen update={update} /> : null;
}
