import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { DEFAULT_SEARCH_PLACEHOLDER } from '@/base/constants/searchHint';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { currentLanguage } from '@/base/texts/text';
import { usePrefersReducedMotion } from '@/platform/movement';

interface Step {
  /** The index of the word, and the number of its visible letters. */
  word: number;
  letters: number;
  isErasing: boolean;
}

/** Returns the next step, and the time until then. */
function nextStep({ word, letters, isErasing }: Step, words: readonly string[]): [ms: number, next: Step] {
  const index = word < words.length ? word : 0;
  if (!isErasing) {
    return letters < words[index]!.length
      ? [250, { word: index, letters: letters + 1, isErasing }]
      : [800, { word: index, letters, isErasing: true }];
  }
  return letters > 0
    ? [100, { word: index, letters: letters - 1, isErasing }]
    : [800, { word: (index + 1) % words.length, letters: 0, isErasing: false }];
}

const BLINK_MS = 500;

/**
 * A hint that types and erases one word after another behind a fixed beginning. It pauses while its screen isn't focused.
 * Users who prefer reduced motion see the first word.
 */
export function useTypeWriterEffect(baseText?: string, animatedWords?: readonly string[]) {
  const prefersReducedMotion = usePrefersReducedMotion();
  const isAnimated = useIsFocused() && !prefersReducedMotion;
  const language = currentLanguage();
  const remoteHint = useEndFlagObject<{ baseText?: string; animatedWords?: readonly string[] }>({
    flag: FLAGSMITH_FLAGS.APP_COMMON,
    keys: [FLAG_KEYS.SEARCH_PLACEHOLDER, language],
  });
  const defaultHint = DEFAULT_SEARCH_PLACEHOLDER[language];
  const words = [animatedWords, remoteHint?.animatedWords, defaultHint?.animatedWords].find(
    (list): list is readonly string[] => Array.isArray(list) && list.length > 0,
  );

  const [step, setStep] = useState<Step>({ word: 0, letters: 0, isErasing: false });
  const [showCursor, setShowCursor] = useState(true);

  // The list of words is a new array at each render, so the effects compare its content.
  const joinedWords = words?.join('\n');
  useEffect(() => {
    if (!isAnimated || !words) return;
    const [ms, next] = nextStep(step, words);
    const timer = setTimeout(setStep, ms, next);
    return () => clearTimeout(timer);
  }, [isAnimated, joinedWords, step]);

  useEffect(() => {
    if (!isAnimated || !joinedWords) return;
    const timer = setInterval(() => setShowCursor(isShown => !isShown), BLINK_MS);
    return () => clearInterval(timer);
  }, [isAnimated, joinedWords]);

  if (!words) return { baseText: '', showCursor: false, animatedText: '' };
  return {
    baseText: baseText ?? remoteHint?.baseText ?? defaultHint?.baseText ?? '',
    showCursor: showCursor && !prefersReducedMotion,
    animatedText: prefersReducedMotion ? words[0]! : (words[step.word] ?? words[0]!).slice(0, step.letters),
  };
}
