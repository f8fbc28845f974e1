import { useRef, useState } from 'react';
import { deviceEvents } from '@/platform/events';
import { errorToast } from '@/server/network/toasts';
import { ask } from '@/server/network/wrapper';
import { postHPViewConfig, type ViewConfig } from '../../data/firstQuestions';
import { useViewConfig } from './useViewConfig';

/**
 * Shows and hides cards. A switch moves at once; the changes are sent one after the other, so that the last one counts.
 */
export function useViewChoice(userId: string) {
  const known = useViewConfig();
  const [chosen, setChosen] = useState<ViewConfig>({});
  const queue = useRef<Promise<unknown>>(Promise.resolve());

  function choose(key: string, isShown: boolean) {
    setChosen(before => ({ ...before, [key]: isShown }));
    queue.current = queue.current.then(async () => {
      try {
        const viewConfig = { [key]: isShown };
        deviceEvents.emit('ViewConfig', await ask(postHPViewConfig, { params: { userId, viewConfig } }));
      } catch (error) {
        errorToast(error);
        // Without the failed choice, the switch shows what the server has.
        setChosen(before => {
          const { [key]: _, ...others } = before;
          return others;
        });
      }
    });
  }
  return { view: { ...known, ...chosen }, choose };
}
