import { useState } from 'react';
import type { TextInputKeyPressEvent } from 'react-native';
import { useDebounce } from '@/base/helpers/debounce';
import { useQuery } from '@/server/network/useQuery';
import { findPlaces, type PlaceSuggestion } from '../data/geocoding';

const TYPING_PAUSE_MS = 500;

/** Suggests places for the typed text, and lets the user choose one with the arrow keys. */
export function usePlaceSearch(
  text: string,
  onChangeText: (text: string) => void,
  onPick: (place: PlaceSuggestion) => void,
) {
  const [query, setQuery] = useState('');
  // The search stops once the user has chosen a place or closed the list, until the text changes.
  const [finishedText, setFinishedText] = useState('');
  const [highlightedIndex, setHighlightedIndex] = useState(-1);
  useDebounce(() => setQuery(text.trim()), TYPING_PAUSE_MS, [text]);

  const isOpen = !!query && !!text.trim() && text !== finishedText;
  const { data: places, error } = useQuery(isOpen ? query : null, findPlaces);

  function pick(place: PlaceSuggestion) {
    setFinishedText(place.description);
    setHighlightedIndex(-1);
    onChangeText(place.description);
    onPick(place);
  }

  /** The return key chooses the highlighted place, or the first one if none is highlighted. */
  const pickHighlighted = () => isOpen && places?.length && pick(places[Math.max(highlightedIndex, 0)]!);

  function onKeyPress(event: TextInputKeyPressEvent) {
    const { key } = event.nativeEvent;
    if (key === 'Escape') setFinishedText(text);
    // Otherwise the field in a browser would lose the focus.
    if (key === 'Enter' && isOpen) {
      event.preventDefault();
      pickHighlighted();
    }
    const step = { ArrowDown: 1, ArrowUp: -1 }[key];
    if (!step || !places?.length) return;
    // Otherwise the cursor would move in the text.
    event.preventDefault();
    setHighlightedIndex(
      (Math.max(highlightedIndex, step < 0 ? 0 : -1) + step + places.length) % places.length,
    );
  }

  return {
    isOpen,
    places,
    error,
    highlightedIndex,
    type(typed: string) {
      setHighlightedIndex(-1);
      onChangeText(typed);
    },
    pick,
    pickHighlighted,
    onKeyPress,
  };
}
