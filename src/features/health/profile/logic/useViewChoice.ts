import { deviceEvents } from '@/platform/events';
import { sendRequest } from '@/server/network/sendRequest';
import { useSwitches } from '@/server/network/useSwitches';
import { postHPViewConfig } from '../../data/healthOnboarding';
import { useViewConfig } from './useViewConfig';

/** Lets the user show and hide cards. */
export function useViewChoice(userId: string) {
  const savedConfig = useViewConfig();
  const { getPendingValue, setSwitch } = useSwitches(async (key: string, isShown) => {
    const viewConfig = { [key]: isShown };
    deviceEvents.emit('ViewConfig', await sendRequest(postHPViewConfig, { params: { userId, viewConfig } }));
  });
  return { isShown: (key: string) => getPendingValue(key) ?? savedConfig[key], choose: setSwitch };
}
