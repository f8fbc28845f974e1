import { arabicLetter, type Word } from './readWords';

/** Matches words of English sentences, which names and doses don't contain. */
const sentenceWord = /\b(?:and|at|before|daily|every|for|in(?![ -]\d)|is|on|the|to|with|your)\b/;

/** Whether a text is English with some Arabic words, and not the reverse. */
export function isEnglishText(text: string, words: readonly Word[]) {
  const english = words.filter(({ language }) => language === 'english');
  const arabic = words.filter(({ language }) => language === 'arabic');
  const firstWord = words.find(word => word === english[0] || word === arabic[0]);
  if (firstWord?.language !== 'english') return false;
  // Brackets may contain translations.
  const arabicParts = text
    .replace(/\([^()]*\)/g, '')
    .split(/[a-z]+/i)
    .filter(part => arabicLetter.test(part));
  // Lists of medicines don't contain these words: "Concor 5 mg daily صباحا, Lipitor 20 mg daily مساء"
  if (arabicParts.length > 1 && !/\b(?:and|are|is|the|[Yy]our)\b/.test(text)) return false;
  // "Take 1 tablet with food (مع الأكل)"
  if (english.length > arabic.length && sentenceWord.test(text)) return true;
  // "Patient asked about عسل, advised rest"
  const smallWords = english.filter(word => /^[a-z]{3}/.test(word.text));
  if (/^[A-Z]/.test(text) && smallWords.length > Math.max(2, arabic.length)) return true;
  // All Arabic words are in brackets: "Panadol (بنادول) 500 mg"
  return !arabicParts.length && /\w/.test(text.slice(text.lastIndexOf(')')));
}
