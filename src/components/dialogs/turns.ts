import { NavigationContext } from '@react-navigation/native';
import { createContext, use, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { LEAVING_MS } from '@/platform/windows';

/** One showing of a window. */
type Turn = symbol;

/**
 * The windows that want to stand in the same place, the one in front first. An iPhone draws one at a time, and never
 * draws one that came while another was there or was still on its way out.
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

  readonly first = () => this.turns[0];

  enter() {
    const turn: Turn = Symbol();
    this.change([...this.turns, turn]);
    return turn;
  }

  readonly free = (turn: Turn) => {
    if (this.turns.includes(turn)) this.change(this.turns.filter(other => other !== turn));
  };

  leave(turn: Turn) {
    if (LEAVING_MS && this.first() === turn) setTimeout(this.free, LEAVING_MS, turn);
    else this.free(turn);
  }
}

const PlaceOfWindows = createContext({ place: new Place(), isOpen: true });

/** For what stands in a window: other windows that open from there stand in front of it. */
export const InsideWindow = PlaceOfWindows;

/** Whether the screen around a window is in front. What stands outside all screens always is. */
function useIsInFront() {
  const navigation = use(NavigationContext);
  return useSyncExternalStore(
    listener => {
      const stops = [navigation?.addListener('focus', listener), navigation?.addListener('blur', listener)];
      return () => stops.forEach(stop => stop?.());
    },
    () => navigation?.isFocused() ?? true,
  );
}

/** When a window may show itself: once those before it have gone, and until those in front of it have. */
export function useTurn(isWanted: boolean) {
  const { place, isOpen } = use(PlaceOfWindows);
  const [inside] = useState(() => new Place());
  const isCovered = useSyncExternalStore(inside.subscribe, () => inside.first() !== undefined);
  const isInFront = useIsInFront();
  const isMeant = isWanted && isOpen && isInFront;
  const isNeeded = isMeant || isCovered;

  const [turn, setTurn] = useState<Turn>();
  const first = useSyncExternalStore(place.subscribe, place.first);
  useLayoutEffect(() => {
    if (!isNeeded) return;
    const mine = place.enter();
    setTurn(mine);
    return () => place.leave(mine);
  }, [isNeeded, place]);

  return {
    isShown: isNeeded && !!turn && first === turn,
    inside: { place: inside, isOpen: isMeant },
    /** The phone has put it away. */
    onGone: () => turn && !isNeeded && place.free(turn),
  };
}
