import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

export type Language = 'en' | 'ar';

const source = join(__dirname, '../src');
const read = (file: string): Record<string, string> => JSON.parse(readFileSync(join(source, file), 'utf8'));

/** The Arabic texts for each English one. Some English texts have several translations. */
const translations = new Map<string, Set<string>>();
for (const file of readdirSync(source, { recursive: true, encoding: 'utf8' }))
  if (/\btexts\b.*\ben\.json$/.test(file)) {
    const arabic = read(file.replace(/en\.json$/, 'ar.json'));
    for (const [key, text] of Object.entries(read(file)))
      translations.set(text, (translations.get(text) ?? new Set()).add(arabic[key]!));
  }

const escapePattern = (text: string) =>
  text
    .replace(/[.*+?^$()|[\]\\]/g, '\\$&')
    .replace(/\{\{\w+\}\}/g, '.+')
    // Short words are joined to the next one by a non-breaking space.
    .replace(/\s/g, '\\s');

/**
 * Returns a function that turns an English text of the app into a pattern for its texts in this language, so that a
 * journey works in both. The name of a control may continue after a comma. With `isBeginning`, any text may follow.
 */
export function createTextPattern(language: Language) {
  return (english: string, { isBeginning = false } = {}) => {
    const texts = translations.get(english);
    if (!texts) throw new Error(`The application never says “${english}”`);
    const translatedTexts = language === 'en' ? [english] : [...texts];
    return new RegExp(
      `^(${translatedTexts.map(escapePattern).join('|')})${isBeginning ? '' : '([,،] .*)?$'}`,
    );
  };
}
