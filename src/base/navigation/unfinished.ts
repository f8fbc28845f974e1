import { useWhileFocused } from './useWhileFocused';
import { useStableCallback } from './useStableCallback';

type Leave = () => void;
type Ask = (leave: Leave) => void;

/** Of what is unfinished on the screen in front, the newest last. */
const questions: Ask[] = [];

/** For a way out that does more than to close the screen: none of it happens before the question is answered. */
export function leaveAfterConfirming(leave: Leave) {
  const ask = questions.at(-1);
  if (ask) ask(leave);
  else leave();
}

/** Whether something is typed, chosen or photographed on the screen in front that nobody has sent yet. */
export const hasUnsavedChanges = () => questions.length > 0;

/** Says that something is unfinished on this screen. Without a question one leaves it at once: it keeps what is there. */
export function useUnsavedChanges(isDue: boolean, ask: Ask = leave => leave()) {
  const askNow = useStableCallback(ask);
  useWhileFocused(() => {
    if (!isDue) return;
    questions.push(askNow);
    return () => void questions.splice(questions.indexOf(askNow), 1);
  }, isDue);
}
