import { useEffect, useState } from 'react';
import { kufi } from '@/base/theme/typography';

let isFontLoaded = false;

/** Loads the app's Arabic font for texts that are shown before the user has selected a language. */
export function useArabicFont(weight: keyof typeof kufi) {
  const [isLoaded, setIsLoaded] = useState(isFontLoaded);
  useEffect(() => {
    if (isLoaded) return;
    // The texts are visible before their font is loaded, and don't wait for the module that loads it.
    import('@/base/theme/fonts')
      .then(({ loadFonts }) => loadFonts('ar'))
      .then(
        () => setIsLoaded((isFontLoaded = true)),
        () => {
          // The phone's own Arabic font is legible, too.
        },
      );
  }, []);
  // Arabic letters are taller than Latin ones.
  return isLoaded ? { fontFamily: kufi[weight], lineHeight: 28 } : { lineHeight: 28 };
}
