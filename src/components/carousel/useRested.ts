import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

/** A slide that one only passes by hasn't been shown. */
const REST_MS = 500;

/** Tells which slide has come to rest before one's eyes, and tells it again when one returns to the screen. */
export function useRested(at: number, onShow?: (index: number) => void) {
  const isFocused = useIsFocused();
  const tell = useEffectEvent(() => onShow?.(at));
  useEffect(() => {
    if (!isFocused || at < 0) return;
    const timer = setTimeout(() => tell(), REST_MS);
    return () => clearTimeout(timer);
  }, [isFocused, at]);
}
