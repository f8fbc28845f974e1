/** A word or a number, with the spaces and signs before it. */
export interface Word {
  before: string;
  text: string;
  /** URLs and inserted values have no language, since they stay as they are. */
  language: 'arabic' | 'english' | 'number' | 'none';
}

const url = String.raw`\w{1,20}:\/\/[^\s\u2068\u2069]+`;
const insertedValue = String.raw`\u2068[^\u2068\u2069]*\u2069`;

export const arabicLetter = /[\u0620-\u065f\u066e-\u06ef]/;
const arabicWord = `${arabicLetter.source}+`;

/** Android and iPhones misread "[^\P{L}…]", hence the lookahead. */
const letters = String.raw`(?:(?![\u0600-\u06ff])\p{L}[\p{M}®™²³]*)+`;
/** Matches digits that belong to a name, as in "B12", "HbA1c" or "Omega-3". Those in "Panadol500" are a number. */
const digitsOfName = String.raw`-?\p{Nd}{1,2}(?![^\s\p{L}]?\p{N})`;
/** Matches the sign of "O+" or "A-". */
const signOfName = String.raw`(?:\+(?!\p{N})|-(?![^\s.,،]))`;
const englishWord = `${letters}(?:${digitsOfName})?${signOfName}?`;

/** Matches a number with all its signs, such as "0.5-0-1/2", "3.5×2.5", "10:30" or "1,500-2000". */
const number = String.raw`\p{N}+(?:[^\s\p{L}\p{N}()[\]\u2068]\p{N}+|[xX]\p{N}+)*`;

const gap = '[ -]{0,3}';
const lastDigits = String.raw`${gap}\p{Nd}{2}(?![.,:+-]?\p{N})`;
/** Only these numbers contain spaces. */
const numbersWithSpaces = [
  String.raw`(?:\+|00)\p{Nd}(?:${gap}\(?\p{Nd}\)?){6,10}${lastDigits}`, // "+971 50 123 4567"
  String.raw`(?:[0٠]\p{Nd}{1,2}|\([0٠]\p{Nd}{1,2}\))(?:${gap}\p{Nd}){5,6}${lastDigits}`, // "050 123 4567", "(04) 400 0100"
  String.raw`(?:[8٨][0٠]|[9٩][2٢])[0٠]\p{Nd}?(?:${gap}\p{Nd}){1,5}${lastDigits}`, // "800 1234", "9200 12345"
  String.raw`800 [A-Z]{3,}`, // "800 DOCTOR"
  String.raw`784(?: \p{Nd}+){3}`, // "784 1990 1234567 1"
  String.raw`\p{Nd}{1,2} \p{Nd}{1,2} \p{Nd}{4}`, // "12 05 2026"
  String.raw`\p{Nd}{1,3}(?: [0٠]{3})+(?!\p{Nd})`, // "50 000"
  String.raw`\p{Nd} (?:[½¼¾]|\p{Nd}\/\p{Nd})(?!\S?\p{N})`, // "1 1/2"
  String.raw`${number}(?: ?[-–] ?${number})+`, // "1 - 2", "1 - 0 - 2"
  String.raw`${number}(?: [x×/] [-+]?${number})+`, // "1 × 3", "-1.75 / -0.25 × 10"
  String.raw`\p{Nd}[ -]?in[ -]?\p{Nd}`, // "2 in 1"
];
const anyNumber = `(?:${numbersWithSpaces.join('|')}|${number})`;

const wordPattern = new RegExp(
  // After a number, this also matches the end of "20%", "50+" or "500mg".
  `(${url}|${insertedValue}|${arabicWord}|${englishWord}|${anyNumber}[%+°a-zµμ]*)`,
  'u',
);

function getLanguage(word: string): Word['language'] {
  if (!word || /^\u2068|:\/\//.test(word)) return 'none';
  if (arabicLetter.test(word)) return 'arabic';
  return /\p{L}/u.test(word) ? 'english' : 'number';
}

/** Units begin with a small letter, and names with a capital one. These units can have either, also in the plural. */
const capitalizedUnits = new Set(
  (
    'g kg mg mcg l ml iu u mm cm am pm gb mb aed sar c tab tablet cap capsule unit drop puff hour day week ' +
    'january february march april may june july august september october november december ' +
    'jan feb mar apr jun jul aug sep oct nov dec'
  ).split(' '),
);
const isUnit = (word: string) =>
  /^[a-zµμ]/.test(word) || capitalizedUnits.has(word.toLowerCase().replace(/s$/, ''));

/** Matches the sign of "-1.50", "< 70" or "#4821". In "500 mg-3 مرات", the number has no sign. */
const signOfNumber = /[\s(:]([-+±#@]|[<>≤≥] ?)$/;

/** Reads a text into its words. The last one is empty, and has the signs at the end of the text. */
export function readWords(text: string) {
  const words: Word[] = [];
  const pieces = text.split(wordPattern);
  for (let index = 0; index < pieces.length; index += 2) {
    const [signs = '', word = ''] = [pieces[index], pieces[index + 1]];
    const language = getLanguage(word);
    const previous = words.at(-1);
    const isAfterNumber = previous?.language === 'number' && /^(?: *°?|-)$/.test(signs);
    if (isAfterNumber && language === 'english' && isUnit(word)) {
      // "500 mg", "25 °C" and "24-hour" are one word.
      previous.text += signs + word;
      previous.language = 'english';
    } else {
      // At the beginning of a text, a sign belongs to its number, as after a space.
      const match = signOfNumber.exec(previous ? signs : ` ${signs}`);
      const sign = (language !== 'none' && match?.[1]) || '';
      const before = signs.slice(0, signs.length - sign.length);
      words.push({ before, text: sign + word, language });
    }
  }
  return words;
}
