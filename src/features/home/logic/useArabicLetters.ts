import { useEffect, useState } from 'react';
import { kufi } from '@/base/theme/typography';

let areLoaded = false;

/** The Arabic letters of the application, for Arabic words before anybody has chosen the language. */
export function useArabicLetters(weight: keyof typeof kufi) {
  const [areHere, setAreHere] = useState(areLoaded);
  useEffect(() => {
    if (areHere) return;
    // The words are there before their letters, and don't wait for what loads those.
    import('@/base/theme/fonts')
      .then(({ loadFonts }) => loadFonts('ar'))
      .then(
        () => setAreHere((areLoaded = true)),
        () => {
          // The phone's own letters are legible too.
        },
      );
  }, []);
  // They are taller than Latin ones.
  return areHere ? { fontFamily: kufi[weight], lineHeight: 28 } : { lineHeight: 28 };
}
