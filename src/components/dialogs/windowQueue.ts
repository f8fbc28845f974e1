import { NavigationContext } from '@react-navigation/native';
import { createContext, use, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { LEAVING_MS } from '@/platform/windows';

/** A window that is open, or waits until it can open. */
interface Turn {
  window: symbol;
  isClosing: boolean;
}

/**
 * A queue of windows, of which only the first one is visible. An iPhone shows one window at a time, and never shows a
 * window that was opened while another one was still closing.
 */
class WindowQueue {
  private turns: Turn[] = [];
  private listeners = new Set<() => void>();

  private change(turns: Turn[]) {
    this.turns = turns;
    for (const listener of this.listeners) listener();
  }

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  readonly hasWindows = () => this.turns.length > 0;

  /** Whether a window is open, and not closing already. */
  readonly hasOpenWindow = () => this.turns[0]?.isClosing === false;

  isTurnOf(window: symbol) {
    const [first] = this.turns;
    return first?.window === window && !first.isClosing;
  }

  private readonly remove = (turn: Turn) => {
    if (this.turns.includes(turn)) this.change(this.turns.filter(other => other !== turn));
  };

  /** Adds a window. The returned function removes it again. */
  add(window: symbol) {
    const turn = { window, isClosing: false };
    this.change([...this.turns, turn]);
    return () => {
      const wasVisible = this.turns[0] === turn;
      turn.isClosing = true;
      if (!wasVisible || !LEAVING_MS) return this.remove(turn);
      this.change(this.turns);
      setTimeout(this.remove, LEAVING_MS, turn);
    };
  }

  /** Called when the phone has closed this window, so that the next one can open. */
  removeDismissed(window: symbol) {
    const [first] = this.turns;
    if (first?.window === window && first.isClosing) this.remove(first);
  }
}

/** The queue in which a window opens: above the screens, or above the window that contains it. */
export const WindowQueueContext = createContext({ queue: new WindowQueue(), isOpen: true });

/** Whether the screen that contains a window is focused. Windows outside all screens count as focused. */
function useIsScreenFocused() {
  const navigation = use(NavigationContext);
  return useSyncExternalStore(
    listener => {
      const unsubscribeAll = [
        navigation?.addListener('focus', listener),
        navigation?.addListener('blur', listener),
      ];
      return () => unsubscribeAll.forEach(unsubscribe => unsubscribe?.());
    },
    () => navigation?.isFocused() ?? true,
  );
}

const useHasOpenWindow = (queue: WindowQueue) => useSyncExternalStore(queue.subscribe, queue.hasOpenWindow);

/** Whether a window is open above the screens. */
export const useIsWindowOpen = () => useHasOpenWindow(use(WindowQueueContext).queue);

/**
 * Decides when a window is visible: after the previous windows have closed, and until the windows above it have closed,
 * too.
 */
export function useWindowTurn(shouldBeOpen: boolean) {
  const { queue, isOpen } = use(WindowQueueContext);
  const [window] = useState(() => Symbol());
  const [innerQueue] = useState(() => new WindowQueue());
  const hasInnerWindows = useSyncExternalStore(innerQueue.subscribe, innerQueue.hasWindows);
  const hasOpenInnerWindow = useHasOpenWindow(innerQueue);
  const isScreenFocused = useIsScreenFocused();
  const canOpen = shouldBeOpen && isOpen && isScreenFocused;
  const needsTurn = canOpen || hasInnerWindows;
  useLayoutEffect(() => (needsTurn ? queue.add(window) : undefined), [needsTurn, queue, window]);
  const isTurn = useSyncExternalStore(queue.subscribe, () => queue.isTurnOf(window));
  const isShown = needsTurn && isTurn;
  return {
    isShown,
    isTopmost: isShown && !hasOpenInnerWindow,
    innerContext: { queue: innerQueue, isOpen: canOpen },
    onDismissed: () => queue.removeDismissed(window),
  };
}
