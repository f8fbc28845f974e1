import { deviceEvents } from '@/platform/events';
import { useSwitches } from '@/server/network/useSwitches';
import { sendRequest } from '@/server/network/wrapper';
import { postHPViewConfig } from '../../data/firstQuestions';
import { useViewConfig } from './useViewConfig';

/** Shows and hides cards. */
export function useViewChoice(userId: string) {
  const known = useViewConfig();
  const { getPendingValue, setSwitch } = useSwitches(async (key: string, isShown) => {
    const viewConfig = { [key]: isShown };
    deviceEvents.emit('ViewConfig', await sendRequest(postHPViewConfig, { params: { userId, viewConfig } }));
  });
  return { isShown: (key: string) => getPendingValue(key) ?? known[key], choose: setSwitch };
}
