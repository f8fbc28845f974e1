import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

export type Language = 'en' | 'ar';

const source = join(__dirname, '../src');
const read = (file: string): Record<string, string> => JSON.parse(readFileSync(join(source, file), 'utf8'));

/** The Arabic texts for each English one. Some English texts have several. */
const translations = new Map<string, Set<string>>();
for (const file of readdirSync(source, { recursive: true, encoding: 'utf8' }))
  if (/\btexts\b.*\ben\.json$/.test(file)) {
    const arabic = read(file.replace(/en\.json$/, 'ar.json'));
    for (const [key, text] of Object.entries(read(file)))
      translations.set(text, (translations.get(text) ?? new Set()).add(arabic[key]!));
  }

const pattern = (text: string) =>
  text
    .replace(/[.*+?^$()|[\]\\]/g, '\\$&')
    .replace(/\{\{\w+\}\}/g, '.+')
    // A short word is joined to the next one by a blank that doesn't break.
    .replace(/\s/g, '\\s');

/**
 * Finds what the application says by its English words, so that a journey reads the same in both languages. Behind a comma
 * a control says what it belongs to. With `begins` the text goes on, as that of a card does.
 */
export function wordsOf(language: Language) {
  return (english: string, { begins = false } = {}) => {
    const texts = translations.get(english);
    if (!texts) throw new Error(`The application never says “${english}”`);
    const said = language === 'en' ? [english] : [...texts];
    return new RegExp(`^(${said.map(pattern).join('|')})${begins ? '' : '([,،] .*)?$'}`);
  };
}
