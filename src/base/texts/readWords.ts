/** A word, a number or a dose such as "500 mg BD", with the spaces and signs before it. */
export interface Word {
  before: string;
  text: string;
  /**
   * `addDirectionMarks` changes a number to 'english' if it's shown as a part of the English words. URLs, inserted values
   * and the numbers of a list have no language, since they stay as they are.
   */
  language: 'arabic' | 'english' | 'number' | 'none';
  /** Whether this is a number or a dose. */
  isAmount: boolean;
  /** Whether this word isn't joined to the one before it, for example after a new line. `addDirectionMarks` sets this. */
  isSeparated?: boolean;
}

const url = String.raw`\w{1,20}:\/\/[^\s\u2068\u2069]+`;
const insertedValue = String.raw`\u2068[^\u2068\u2069]*\u2069`;

export const arabicLetter = /[\u0620-\u065f\u066e-\u06ef]/;
const arabicWord = `${arabicLetter.source}+`;

/** Android and iPhones misread "[^\P{L}…]", hence the lookahead. */
const letters = String.raw`(?:(?![\u0600-\u06ff])\p{L}[\p{M}®™²³]*)+`;
/** Matches digits that belong to a name. Those in "Panadol500" are a number. */
const digitsOfName = [
  String.raw`\p{Nd}{1,2}(?![^\s\p{L}]?\p{N})`, // "B12", "HbA1c"
  String.raw`\p{Nd}{1,2}(?=:)`, // "SpO2:98"
].join('|');
/** Follows the sign of "O+", "A-" or "50+". In "Lantus 20+Novorapid 8", the sign separates two medicines. */
const wordEnd = String.raw`(?![\p{L}\p{N}])`;
const englishWord = `${letters}(?:${digitsOfName})?(?:[+-]${wordEnd})?`;
/** Matches names such as "3M", "4D" and "Street 33B". */
const nameAfterDigit = String.raw`\p{Nd}{1,3}[ABDM]${wordEnd}`;
const isNameAfterDigit = new RegExp(`^${nameAfterDigit}`, 'u');

/** Matches a number with all its signs, such as "0.5-0-1/2", "3.5×2.5", "10:30" or "1,500-2000". */
const number = String.raw`\p{N}+(?:[^\s\p{L}\p{N}()[\]\u2068←]\p{N}+|[xX]\p{N}+)*`;

const gap = '[ -]{0,3}';
const lastDigits = String.raw`${gap}\p{Nd}{2}(?![.,:+-]?\p{N})`;
/** Numbers that may contain spaces. The first match counts. */
const numbersWithSpaces = [
  String.raw`(?:\+|00)\p{Nd}(?:${gap}\(?\p{Nd}\)?){6,10}${lastDigits}`, // "+971 50 123 4567"
  String.raw`(?:[0٠]\p{Nd}{1,2}|\([0٠]\p{Nd}{1,2}\))(?:${gap}\p{Nd}){5,6}${lastDigits}`, // "050 123 4567", "(04) 400 0100"
  String.raw`(?:[8٨][0٠]|[9٩][2٢])[0٠]\p{Nd}?(?:${gap}\p{Nd}){1,5}${lastDigits}`, // "800 1234", "9200 12345"
  String.raw`800 [A-Z]{3,}`, // "800 DOCTOR"
  String.raw`784(?: \p{Nd}+){3}`, // "784 1990 1234567 1"
  String.raw`\p{Nd}{1,2} \p{Nd}{1,2} \p{Nd}{4}`, // "12 05 2026"
  String.raw`\p{Nd}{1,3}(?: [0٠]{3})+(?!\p{Nd})`, // "50 000"
  String.raw`\p{Nd} (?:[½¼¾]|\p{Nd}\/\p{Nd})(?!\S?\p{N})`, // "1 1/2"
  // Only "400" in "Brufen 400-3 مرات" and "100" in "Januvia 100 - 28 حبة". "150-90" and "2026-27" are one number.
  String.raw`\p{Nd}{3}[0٠]?(?= ?- ?[1-4١-٤]?\p{Nd}(?!\S?\p{N}))`,
  String.raw`${number}(?: ?[-–] ?${number})+`, // "1 - 2", "1 - 0 - 2"
  String.raw`${number}(?: (?:[x×] ?|/ |to |or )[-+]?${number})+`, // "1 × 3", "3.1 ×10^9", "-1.75 / -0.25 × 10", "5 to 10"
  String.raw`\p{Nd}[ -]?in[ -]?\p{Nd}`, // "2 in 1"
];
const anyNumber = `(?:${numbersWithSpaces.join('|')}|${number})`;

const wordPattern = new RegExp(
  // After a number, this also matches the end of "20%", "50+" or "500mg".
  `(${url}|${insertedValue}|${arabicWord}|${englishWord}|${nameAfterDigit}|${anyNumber}[%°a-zµμ²³]*(?:\\+${wordEnd})?)`,
  'u',
);

/** Whether this is an English word, and neither a number nor a dose. */
export const isName = ({ language, isAmount }: Word) => language === 'english' && !isAmount;

function getLanguage(word: string): Word['language'] {
  if (!word || /^\u2068|:\/\//.test(word)) return 'none';
  if (arabicLetter.test(word)) return 'arabic';
  return /\p{L}/u.test(word) ? 'english' : 'number';
}

/** Units, forms and frequencies, without the "s" of the plural. */
const doseWords = new Set(
  (
    'kg g gm mg mcg ug ng pg l dl ml cc iu miu uiu u unit mmol meq mmhg bpm mhz khz db ma fl kcal c cm mm cyl aed sar ' +
    'tab tablet caplet cap capsule softgel drop puff spray vial amp sachet cup tsp teaspoon tbsp syrup cream gel pen dose ' +
    'xr sr nasal oral serum lotion solution suspension susp suppository suppositorie supp injection inj inhaler ointment ' +
    'shampoo wash foam powder patch milk formula junior infant fluid sunscreen effervescent plus sensor strip vaccine ' +
    'session test piece pc needle pad diaper od bd bid td tid qd qid q4 q6 q8 q12 h hs prn po iv im sc sl x once twice daily weekly ' +
    'am pm sec min minute hour day week month year time ext spoon pack wipe lozenge mask sheet ' +
    'bottle bag box lancet syringe glove oz ra air ' +
    'january february march april may june july august september october november december ' +
    'jan feb mar apr jun jul aug sep oct nov dec'
  ).split(' '),
);

/** Writes "µg" as "ug" and "Tabs" as "tab", but keeps "plus". */
const toSingular = (word: string) =>
  word
    .toLowerCase()
    .replace(/[µμ]/, 'u')
    .replace(/([^u])s$/, '$1');

/** Matches "slices" and "blades", but no names such as "lantus" or "cialis". */
const plural = /..[^bisu]s$/;

/** Whether an English word after a number or a dose belongs to it. */
const isDoseWord = (word: string, previous: Word, next = '') =>
  // "500 mg", "1 g BD"
  doseWords.has(toSingular(word)) ||
  // "1 slice", but "lantus" in "السكر 180 lantus 20" is a name.
  (previous.language === 'number' && /^[a-zµμ]+$/.test(word) && (!/^\p{N}/u.test(next) || plural.test(word)));

/** Matches the sign of "-1.50", "< 70" or "#4821". In "500 mg-3 مرات", the number has no sign. */
const signOfNumber = /[\s(:]([-+±#@]|[<>≤≥]=? ?)$/;

/** Reads a text into its words. The last one is empty, and has the signs at the end of the text. */
export function readWords(text: string) {
  const words: Word[] = [];
  const pieces = text.split(wordPattern);
  for (let index = 0; index < pieces.length; index += 2) {
    const [signs = '', word = ''] = [pieces[index], pieces[index + 1]];
    const nextWord = pieces[index + 3];
    const language = getLanguage(word);
    const previous = words.at(-1);
    // "25 °C", "Holter 24-hour", "20 mg/ml"
    const isAfterAmount = previous?.isAmount && /^(?: *°?|[-/])$/.test(signs);
    // "Omega-3", but not "400 mg-3 مرات"
    const isDigitOfName = signs === '-' && previous && isName(previous) && /^\p{Nd}{1,2}$/u.test(word);
    if (isDigitOfName || (isAfterAmount && isDoseWord(word, previous, nextWord))) {
      previous.text += signs + word;
      previous.language = 'english';
    } else {
      // At the beginning of a text, a sign belongs to its number, as after a space.
      const match = signOfNumber.exec(previous ? signs : ` ${signs}`);
      const sign = (language !== 'none' && match?.[1]) || '';
      const before = signs.slice(0, signs.length - sign.length);
      const isAmount = /^\p{N}/u.test(word) && !isNameAfterDigit.test(word);
      words.push({ before, text: sign + word, language, isAmount });
    }
  }
  return words;
}
