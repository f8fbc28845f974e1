import { useRef, useState } from 'react';
import { deviceEvents } from '@/platform/events';
import { errorToast } from '@/server/network/toasts';
import { ask } from '@/server/network/wrapper';
import { postHPViewConfig, type ViewConfig } from '../../data/firstQuestions';
import { useViewConfig } from './useViewConfig';

/** A switch moves at once. What is sent goes one by one, so that the last choice is the one that stays. */
export function useViewChoice(userId: string) {
  const known = useViewConfig();
  const [chosen, setChosen] = useState<ViewConfig>({});
  const line = useRef<Promise<unknown>>(Promise.resolve());

  function choose(key: string, isShown: boolean) {
    setChosen(before => ({ ...before, [key]: isShown }));
    line.current = line.current.then(async () => {
      try {
        const viewConfig = { [key]: isShown };
        deviceEvents.emit('ViewConfig', await ask(postHPViewConfig, { params: { userId, viewConfig } }));
      } catch (error) {
        errorToast(error);
        // What the server knows shows again.
        setChosen(before => {
          const { [key]: _, ...others } = before;
          return others;
        });
      }
    });
  }
  return { view: { ...known, ...chosen }, choose };
}
