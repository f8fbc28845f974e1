import { isOwnLink } from '@/server/links/address';
import { decodeEntities } from './entities';

/** Letters of one look within a paragraph. */
export interface Run {
  text: string;
  marks: Mark[];
  /** An address that may be opened. */
  link?: string;
}
export type Mark = 'bold' | 'italic' | 'underlined' | 'struck';

/** A picture that stands by itself. */
export interface TextPicture {
  address: string;
  /** What it says to those who don't see it. */
  text: string;
  link?: string;
  width?: number;
  height?: number;
}

export interface Paragraph {
  /** The element that it stands in; "" for none. */
  element: string;
  /** Of an item of a list: "•", or its number. */
  marker?: string;
  runs: Run[];
  /** In place of words. */
  picture?: TextPicture;
}

/**
 * What is left out whole (up to the end when it isn't closed), tags (their slash, name and attributes), and the text
 * between them. No tag reaches over the next "<", or a text full of open ones would be read again from each of them.
 */
const TOKENS =
  /<(?:script|style)\b[^]*?(?:<\/(?:script|style)\s*>|$)|<!--[^]*?(?:-->|$)|<(\/?)([a-z][a-z\d]*)((?:"[^"<]*"|'[^'<]*'|[^'"<>])*)>|(<?[^<]+|<)/gi;

const named = (names: string) => names.split(' ');
const blocks = new Set(
  named('address article div dd dl dt footer h1 h2 h3 h4 h5 h6 header li ol p section table td th tr ul'),
);
const markOf = new Map<string, Mark>([
  ...named('b strong th h1 h2 h3 h4 h5 h6').map(name => [name, 'bold'] as const),
  ...named('i em').map(name => [name, 'italic'] as const),
  ...named('u ins').map(name => [name, 'underlined'] as const),
  ...named('s strike del').map(name => [name, 'struck'] as const),
]);

/** Raised and lowered signs: "10<sup>9</sup>" as plain text would be another number. */
const scripts = new Map([
  ['sup', '⁰¹²³⁴⁵⁶⁷⁸⁹⁻'],
  ['sub', '₀₁₂₃₄₅₆₇₈₉₋'],
]);
const inScript = (text: string, signs: string) =>
  text.replace(/[\d−-]/g, sign => signs[/\d/.test(sign) ? Number(sign) : 10]!);

/**
 * How many open tags are remembered. Texts aren't nested this deeply, but may have many tags that are never closed.
 */
const DEPTH = 30;

/** Any other address in what an editor has written could start something that nobody asked for. */
export const mayOpen = (address: string) => /^(https?|mailto|tel):/i.test(address);

function attributeIn(attributes: string, name: string) {
  const found = new RegExp(`\\s${name}\\s*=\\s*(["'])(.*?)\\1`, 'is').exec(attributes);
  return decodeEntities(found?.[2] ?? '').trim();
}

/** "core/insurance", with or without our scheme. */
const isOwnPath = (address: string) => isOwnLink(address) || /^\/?\w[\w-]*(?:[/?]|$)/.test(address);

function linkIn(attributes: string, takesOwn: boolean) {
  const address = attributeIn(attributes, 'href');
  return mayOpen(address) || (takesOwn && isOwnPath(address)) ? address : undefined;
}

function pictureIn(attributes: string): TextPicture | undefined {
  const [address = '', text = '', width, height] = ['src', 'alt', 'width', 'height'].map(name =>
    attributeIn(attributes, name),
  );
  if (!/^https?:/i.test(address)) return undefined;
  // Shares of the width say nothing of its shape.
  const points = (size = '') => (/^\d+(px)?$/.test(size) && parseInt(size, 10)) || undefined;
  return { address, text, width: points(width), height: points(height) };
}

/**
 * The paragraphs of a short HTML text; a tag that is never closed does no harm. The kind of list and the count of its
 * items are one pair for the whole text: after a list within a list the outer one goes on with those of the inner. Links
 * to our own screens are for those who can open them (`takesOwn`).
 */
export function paragraphsOf(html: string, takesOwn = false): Paragraph[] {
  const open: { name: string; link?: string }[] = [];
  let list = '';
  let items = 0;
  let current: Paragraph = { element: '', runs: [] };
  const paragraphs = [current];
  let isAfterBlank = true;

  function begin(marker?: string) {
    // A paragraph that opens an item is that item.
    if (!marker && current.marker && !current.runs.length && !current.picture) return;
    current = { element: open.findLast(({ name }) => blocks.has(name))?.name ?? '', marker, runs: [] };
    paragraphs.push(current);
    isAfterBlank = true;
  }

  function write(text: string) {
    const script = scripts.get(open.findLast(({ name }) => scripts.has(name))?.name ?? '');
    const said = script ? inScript(text, script) : text;
    const shown = isAfterBlank ? said.replace(/^ /, '') : said;
    if (!shown) return;
    isAfterBlank = /\s/.test(shown.at(-1)!);
    const marks = [...new Set(open.flatMap(({ name }) => markOf.get(name) ?? []))];
    const link = open.findLast(element => element.link)?.link;
    const last = current.runs.at(-1);
    if (last && last.link === link && String(last.marks) === String(marks)) last.text += shown;
    else current.runs.push({ text: shown, marks, link });
  }

  for (const [, slash, tag, attributes = '', text] of html.matchAll(TOKENS)) {
    const name = tag?.toLowerCase();
    if (text) write(decodeEntities(text.replace(/[ \t\r\n\f]+/g, ' ')));
    if (!name) continue;
    if (name === 'br') write('\n');
    else if (name === 'img') {
      const picture = pictureIn(attributes);
      if (!picture) continue;
      begin();
      current.picture = { ...picture, link: open.findLast(element => element.link)?.link };
      begin();
    } else if (slash) {
      const at = open.findLastIndex(element => element.name === name);
      if (at >= 0) open.splice(at, 1);
    } else if (name === 'a' || [blocks, markOf, scripts].some(known => known.has(name))) {
      open.push({ name, link: name === 'a' ? linkIn(attributes, takesOwn) : undefined });
      if (open.length > DEPTH) open.shift();
    }

    if (!slash && (name === 'ul' || name === 'ol')) [list, items] = [name, 0];
    if (!slash && name === 'li') items += 1;
    const marker = { ul: '•', ol: `${items}.` }[list];
    if (blocks.has(name)) begin(!slash && name === 'li' ? marker : undefined);
  }
  return paragraphs.filter(({ runs, picture }) => picture || runs.some(({ text }) => text.trim()));
}
