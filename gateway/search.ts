/** One spelling for all the ways of writing the same word, in both languages. */
export const plain = (text: string) =>
  text
    .toLowerCase()
    .normalize('NFD')
    // Vowel signs, hamzas on their letters, and what only makes a word longer.
    .replace(/[\u0300-\u036f\u064b-\u065f\u0670\u0640\u0621]/g, '')
    .replace(/[ىی]/g, 'ي')
    .replace(/ة/g, 'ه')
    .replace(/ک/g, 'ك')
    .replace(/[٠-٩]/g, digit => `${digit.charCodeAt(0) & 15}`)
    .replaceAll('&', 'and');

/** The words of a text. What belongs to children is looked for under "children". */
const split = (text: string) =>
  text
    .replace(/['’]s(?!\p{L})/gu, '')
    .split(/[^\p{L}\p{M}\p{N}]+/u)
    .filter(Boolean);

/** All words for somebody small. What is for one of them is found under each. */
const children = new Set(
  split(plain('baby babies infant infants kid kids child children طفل طفلة أطفال رضيع رضيعة رضع بيبي')),
);

/**
 * A word with and without the Arabic article and the particles that are written together with it. Those for children have
 * one more form in common, which nobody types.
 */
function formsOf(word: string) {
  const forms = [word, ...(/^(?:[وفبك]?ال|لل)(..+)$/.exec(word)?.slice(1) ?? [])];
  return forms.some(form => children.has(form)) ? [...forms, '(child)'] : forms;
}

/** Words that don't count where there are others. */
const small = new Set(split(plain('in of the a an my at for from with and في من عن على مع أو و عند')));

/** Whether two words differ by one wrong, missing, needless or swapped letter. */
function isNearly(typed: string, word: string) {
  let at = 0;
  while (at < typed.length && typed[at] === word[at]) at++;
  const [rest, wanted] = [typed.slice(at), word.slice(at)];
  return (
    rest.slice(1) === wanted.slice(1) ||
    rest === wanted.slice(1) ||
    rest.slice(1) === wanted ||
    rest === wanted.slice(1, 2) + wanted.slice(0, 1) + wanted.slice(2)
  );
}

/** From this length on a wrong letter is forgiven: with one letter changed, a short word is soon another. */
const FORGIVEN_FROM = 5;

function begins(typed: string, word: string, isForgiving: boolean) {
  if (word.startsWith(typed)) return true;
  const { length } = typed;
  return (
    isForgiving &&
    length >= FORGIVEN_FROM &&
    [length - 1, length, length + 1].some(end => isNearly(typed, word.slice(0, end)))
  );
}

/** The words of each text. The texts never change, so each is split once. */
const read = new Map<string, string[]>();

function wordsOf(text: string) {
  const known = read.get(text) ?? split(plain(text)).flatMap(formsOf);
  read.set(text, known);
  return known;
}

/** Whether each word that was typed begins a word of the texts. */
export type Fits = (...texts: string[]) => boolean;

function fitting(typed: string, isForgiving: boolean): Fits {
  const all = split(typed.toLowerCase());
  const telling = all.filter(word => !small.has(plain(word)));
  const asked = (telling.length ? telling : all).map(word => ({
    forms: formsOf(plain(word)),
    // This letter only ends a word: a fever isn't the beginning of a diet.
    isWhole: /ى[\u064b-\u0652]*$/.test(word),
  }));
  return (...texts) => {
    const known = wordsOf(texts.join(' '));
    return (
      asked.length > 0 &&
      asked.every(({ forms, isWhole }) =>
        forms.some(form => known.some(word => (isWhole ? word === form : begins(form, word, isForgiving)))),
      )
    );
  };
}

/**
 * What every search here is made of. `find` gets the test for what was typed; if nothing at all is found, it gets one
 * that forgives a wrong letter in each longer word.
 */
export function search<Found extends object>(typed: string, find: (fits: Fits) => Found): Found {
  const found = find(fitting(typed, false));
  return Object.values(found).flat().length ? found : find(fitting(typed, true));
}
