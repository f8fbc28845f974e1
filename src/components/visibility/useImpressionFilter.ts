import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

/** Returns a function that reports each position once, and again after the user has returned to the screen. */
export function useImpressionFilter() {
  const reported = useRef(new Set<number>());
  const navigation = useNavigation();
  useEffect(() => navigation.addListener('focus', () => reported.current.clear()), [navigation]);

  return (position: number, report: () => void) => {
    if (reported.current.has(position)) return;
    reported.current.add(position);
    report();
  };
}
