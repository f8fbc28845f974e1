import { useEffect, useState } from 'react';
import { isLoaded } from 'expo-font';
import { loadFonts } from '@/common/theme/fonts';
import { kufi } from '@/common/theme/type';

/** The Arabic letters of the application, for Arabic words before anybody has chosen the language. */
export function useArabicLetters(weight: keyof typeof kufi) {
  const fontFamily = kufi[weight];
  const [areHere, setAreHere] = useState(() => isLoaded(fontFamily));
  useEffect(() => {
    if (areHere) return;
    loadFonts('ar').then(
      () => setAreHere(true),
      () => {
        // The phone's own letters are legible too.
      },
    );
  }, []);
  // They are taller than Latin ones.
  return areHere ? { fontFamily, lineHeight: 28 } : { lineHeight: 28 };
}
