import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { DEFAULT_SEARCH_PLACEHOLDER } from '@/base/constants/searchHint';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { currentLanguage } from '@/base/texts/text';
import { usePrefersReducedMotion } from '@/platform/movement';

interface Step {
  /** Which word is typed, and how many of its letters stand. */
  word: number;
  letters: number;
  isErasing: boolean;
}

/** What comes after a step, and how long it takes. */
function nextStep({ word, letters, isErasing }: Step, words: readonly string[]): [ms: number, next: Step] {
  const at = word < words.length ? word : 0;
  if (!isErasing) {
    return letters < words[at]!.length
      ? [250, { word: at, letters: letters + 1, isErasing }]
      : [800, { word: at, letters, isErasing: true }];
  }
  return letters > 0
    ? [100, { word: at, letters: letters - 1, isErasing }]
    : [800, { word: (at + 1) % words.length, letters: 0, isErasing: false }];
}

const BLINK_MS = 500;

/**
 * A hint that types and erases one word after another behind an opening text. It stands still while its screen is not
 * in front, and goes on from there. Those who want no movement see the first word.
 */
export function useTypeWriterEffect(baseText?: string, animatedWords?: readonly string[]) {
  const isStill = usePrefersReducedMotion();
  const isMoving = useIsFocused() && !isStill;
  const language = currentLanguage();
  const flagged = useEndFlagObject<{ baseText?: string; animatedWords?: readonly string[] }>({
    flag: FLAGSMITH_FLAGS.APP_COMMON,
    keys: [FLAG_KEYS.SEARCH_PLACEHOLDER, language],
  });
  const own = DEFAULT_SEARCH_PLACEHOLDER[language];
  const words = [animatedWords, flagged?.animatedWords, own?.animatedWords].find(
    (list): list is readonly string[] => Array.isArray(list) && list.length > 0,
  );

  const [step, setStep] = useState<Step>({ word: 0, letters: 0, isErasing: false });
  const [showCursor, setShowCursor] = useState(true);

  // The words are a new list at each drawing; what they say tells whether they have changed.
  const listed = words?.join('\n');
  useEffect(() => {
    if (!isMoving || !words) return;
    const [ms, next] = nextStep(step, words);
    const timer = setTimeout(setStep, ms, next);
    return () => clearTimeout(timer);
  }, [isMoving, listed, step]);

  useEffect(() => {
    if (!isMoving || !listed) return;
    const timer = setInterval(() => setShowCursor(isShown => !isShown), BLINK_MS);
    return () => clearInterval(timer);
  }, [isMoving, listed]);

  if (!words) return { baseText: '', showCursor: false, animatedText: '' };
  return {
    baseText: baseText ?? flagged?.baseText ?? own?.baseText ?? '',
    showCursor: showCursor && !isStill,
    animatedText: isStill ? words[0]! : (words[step.word] ?? words[0]!).slice(0, step.letters),
  };
}
