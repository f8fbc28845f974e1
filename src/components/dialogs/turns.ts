import { NavigationContext } from '@react-navigation/native';
import { createContext, use, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { LEAVING_MS } from '@/platform/windows';

/** One showing of a window. */
interface Turn {
  window: symbol;
  isOver: boolean;
}

/**
 * The windows waiting for one place, the one that shows first. An iPhone shows one at a time, and never shows one that
 * was opened while another was still there.
 */
class Place {
  private turns: Turn[] = [];
  private listeners = new Set<() => void>();

  private change(turns: Turn[]) {
    this.turns = turns;
    for (const tell of this.listeners) tell();
  }

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  readonly isTaken = () => this.turns.length > 0;

  /** Whether a window stands here that isn't on its way out. */
  readonly isCovered = () => this.turns[0]?.isOver === false;

  isTurnOf(window: symbol) {
    const [first] = this.turns;
    return first?.window === window && !first.isOver;
  }

  private readonly remove = (turn: Turn) => {
    if (this.turns.includes(turn)) this.change(this.turns.filter(other => other !== turn));
  };

  /** Gives what ends the turn. */
  enter(window: symbol) {
    const turn = { window, isOver: false };
    this.change([...this.turns, turn]);
    return () => {
      const wasSeen = this.turns[0] === turn;
      turn.isOver = true;
      if (!wasSeen || !LEAVING_MS) return this.remove(turn);
      this.change(this.turns);
      setTimeout(this.remove, LEAVING_MS, turn);
    };
  }

  /** The phone says that it has put this window away. */
  free(window: symbol) {
    const [first] = this.turns;
    if (first?.window === window && first.isOver) this.remove(first);
  }
}

/** Where a window opens: over the screens, or over the window that it stands in. */
export const PlaceOfWindows = createContext({ place: new Place(), isOpen: true });

/** Whether the screen around a window is in front. What stands outside all screens always is. */
function useIsOnScreen() {
  const navigation = use(NavigationContext);
  return useSyncExternalStore(
    listener => {
      const stops = [navigation?.addListener('focus', listener), navigation?.addListener('blur', listener)];
      return () => stops.forEach(stop => stop?.());
    },
    () => navigation?.isFocused() ?? true,
  );
}

const useIsCovered = (place: Place) => useSyncExternalStore(place.subscribe, place.isCovered);

/** Whether a window lies over all screens. */
export const useWindowInFront = () => useIsCovered(use(PlaceOfWindows).place);

/** When a window may show itself: once those before it have gone. It stays until those over it have gone too. */
export function useTurn(isWanted: boolean) {
  const { place, isOpen } = use(PlaceOfWindows);
  const [window] = useState(() => Symbol());
  const [inside] = useState(() => new Place());
  const isTaken = useSyncExternalStore(inside.subscribe, inside.isTaken);
  const isCovered = useIsCovered(inside);
  const isOnScreen = useIsOnScreen();
  const isMeant = isWanted && isOpen && isOnScreen;
  const isNeeded = isMeant || isTaken;
  useLayoutEffect(() => (isNeeded ? place.enter(window) : undefined), [isNeeded, place, window]);
  const isTurn = useSyncExternalStore(place.subscribe, () => place.isTurnOf(window));
  const isShown = isNeeded && isTurn;
  return {
    isShown,
    isInFront: isShown && !isCovered,
    inside: { place: inside, isOpen: isMeant },
    onGone: () => place.free(window),
  };
}
