/** Reduces all spellings of a word to the same one, in both languages. */
export const normalizeText = (text: string) =>
  text
    .toLowerCase()
    .normalize('NFD')
    // Remove vowel signs, hamzas on their letters, and lengthening strokes.
    .replace(/[\u0300-\u036f\u064b-\u065f\u0670\u0640\u0621]/g, '')
    .replace(/[ىی]/g, 'ي')
    .replace(/ة/g, 'ه')
    .replace(/ک/g, 'ك')
    .replace(/[٠-٩]/g, digit => `${digit.charCodeAt(0) & 15}`)
    .replaceAll('&', 'and');

/** The words of a text, without the English genitive: "children's" is found with "children". */
const splitWords = (text: string) =>
  text
    .replace(/['’]s(?!\p{L})/gu, '')
    .split(/[^\p{L}\p{M}\p{N}]+/u)
    .filter(Boolean);

/** All words for small children. Products for one of them are found with each of these words. */
const childWords = new Set(
  splitWords(
    normalizeText('baby babies infant infants kid kids child children طفل طفلة أطفال رضيع رضيعة رضع بيبي'),
  ),
);

/**
 * A word with and without the Arabic article and the particles that are written together with it. All words for children
 * get one more form in common, which nobody types.
 */
function getWordForms(word: string) {
  const forms = [word, ...(/^(?:[وفبك]?ال|لل)(..+)$/.exec(word)?.slice(1) ?? [])];
  return forms.some(form => childWords.has(form)) ? [...forms, '(child)'] : forms;
}

/** Words that are ignored in a search text with other words. */
const fillerWords = new Set(
  splitWords(normalizeText('in of the a an my at for from with and في من عن على مع أو و عند')),
);

/** Whether two words differ only by one wrong, missing, additional or swapped letter. */
function hasOneTypo(typed: string, word: string) {
  let index = 0;
  while (index < typed.length && typed[index] === word[index]) index++;
  const [typedRest, wordRest] = [typed.slice(index), word.slice(index)];
  return (
    typedRest.slice(1) === wordRest.slice(1) ||
    typedRest === wordRest.slice(1) ||
    typedRest.slice(1) === wordRest ||
    typedRest === wordRest.slice(1, 2) + wordRest.slice(0, 1) + wordRest.slice(2)
  );
}

/** The length from which a word may contain a typo: a short word with another letter is often a different word. */
const MIN_LENGTH_FOR_TYPOS = 5;

function isStartOf(typed: string, word: string, allowsTypos: boolean) {
  if (word.startsWith(typed)) return true;
  const { length } = typed;
  return (
    allowsTypos &&
    length >= MIN_LENGTH_FOR_TYPOS &&
    [length - 1, length, length + 1].some(end => hasOneTypo(typed, word.slice(0, end)))
  );
}

/** The words of each text. The texts never change, so each one is split only once. */
const wordCache = new Map<string, string[]>();

function getWords(text: string) {
  const words = wordCache.get(text) ?? splitWords(normalizeText(text)).flatMap(getWordForms);
  wordCache.set(text, words);
  return words;
}

/** Whether each word of the search text is the start of a word in these texts. */
export type TextMatcher = (...texts: string[]) => boolean;

function createMatcher(typed: string, allowsTypos: boolean): TextMatcher {
  const typedWords = splitWords(typed.toLowerCase());
  const relevantWords = typedWords.filter(word => !fillerWords.has(normalizeText(word)));
  const searchedWords = (relevantWords.length ? relevantWords : typedWords).map(word => ({
    forms: getWordForms(normalizeText(word)),
    // This Arabic letter only occurs at the end of a word, so the word is complete: "fever" isn't the start of "diet".
    isWholeWord: /ى[\u064b-\u0652]*$/.test(word),
  }));
  return (...texts) => {
    const words = getWords(texts.join(' '));
    return (
      searchedWords.length > 0 &&
      searchedWords.every(({ forms, isWholeWord }) =>
        forms.some(form =>
          words.some(word => (isWholeWord ? word === form : isStartOf(form, word, allowsTypos))),
        ),
      )
    );
  };
}

/**
 * Runs a search: `find` gets a function that compares texts with the search text. If there are no results at all, `find` is
 * called again with a function that allows one typo in each longer word.
 */
export function search<Results extends object>(
  searchText: string,
  find: (matches: TextMatcher) => Results,
): Results {
  const results = find(createMatcher(searchText, false));
  return Object.values(results).flat().length ? results : find(createMatcher(searchText, true));
}
