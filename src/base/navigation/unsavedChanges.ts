import { useStableCallback } from './useStableCallback';
import { useWhileFocused } from './useWhileFocused';

type Leave = () => void;
type Ask = (leave: Leave) => void;

/** The questions of all components with unsaved changes on the focused screen. The newest is the last. */
const questions: Ask[] = [];

/** For buttons that do more than close the screen: `leave` only runs after the user has confirmed. */
export function leaveAfterConfirming(leave: Leave) {
  const ask = questions.at(-1);
  if (ask) ask(leave);
  else leave();
}

/** Whether the focused screen has input that isn't saved or sent yet. */
export const hasUnsavedChanges = () => questions.length > 0;

/**
 * Marks the screen as unsaved while `hasChanges` is true. Without `ask`, the user can leave immediately, since the
 * screen keeps the input.
 */
export function useUnsavedChanges(hasChanges: boolean, ask: Ask = leave => leave()) {
  const stableAsk = useStableCallback(ask);
  useWhileFocused(() => {
    if (!hasChanges) return;
    questions.push(stableAsk);
    return () => void questions.splice(questions.indexOf(stableAsk), 1);
  }, hasChanges);
}
