import { useState } from 'react';
import type { TextInputKeyPressEvent } from 'react-native';
import { useQuery } from '@/server/network/useQuery';
import { useDebounce } from '@/base/helpers/debounce';
import { findPlaces, type FoundPlace } from '../data/geocoding';

const TYPING_MS = 500;

/** What is found for a typed text, and which of it the arrow keys have reached. */
export function usePlaceSearch(
  text: string,
  onChangeText: (text: string) => void,
  onPick: (place: FoundPlace) => void,
) {
  const [query, setQuery] = useState('');
  // Nothing is looked for any more once a place is chosen, or the list was put away.
  const [settled, setSettled] = useState('');
  const [reached, setReached] = useState(-1);
  useDebounce(() => setQuery(text.trim()), TYPING_MS, [text]);

  const isOpen = !!query && !!text.trim() && text !== settled;
  const { data: places, error } = useQuery(isOpen ? query : null, findPlaces);

  function pick(place: FoundPlace) {
    setSettled(place.description);
    setReached(-1);
    onChangeText(place.description);
    onPick(place);
  }

  /** The return key takes the first place, unless the arrows have reached another one. */
  const pickReached = () => isOpen && places?.length && pick(places[Math.max(reached, 0)]!);

  function onKeyPress(event: TextInputKeyPressEvent) {
    const { key } = event.nativeEvent;
    if (key === 'Escape') setSettled(text);
    // In a browser the field would lose the focus.
    if (key === 'Enter' && isOpen) {
      event.preventDefault();
      pickReached();
    }
    const step = { ArrowDown: 1, ArrowUp: -1 }[key];
    if (!step || !places?.length) return;
    // The cursor stays where it is.
    event.preventDefault();
    setReached((Math.max(reached, step < 0 ? 0 : -1) + step + places.length) % places.length);
  }

  return {
    isOpen,
    places,
    error,
    reached,
    type(typed: string) {
      setReached(-1);
      onChangeText(typed);
    },
    pick,
    pickReached,
    onKeyPress,
  };
}
