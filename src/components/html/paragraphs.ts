import { decodeEntities } from '@/base/texts/decodeEntities';
import { isOwnLink } from '@/server/links/address';
import type { Mark, Run } from './runs';
import { createTableLines } from './tableLines';

/** A picture, which is always a paragraph of its own. */
export interface TextPicture {
  address: string;
  /** The label for screen readers. */
  text: string;
  link?: string;
  width?: number;
  height?: number;
}

export interface Paragraph {
  /** The HTML element that contains the paragraph, or "" if there is none. */
  element: string;
  /** The marker of a list item: "•" or its number. */
  marker?: string;
  runs: Run[];
  /** Set for a picture, instead of the text. */
  picture?: TextPicture;
}

/**
 * Matches elements that are skipped with their content (up to the end if they aren't closed), tags (their slash, name and
 * attributes), and the text between tags. A tag ends before the next "<": otherwise a text with many unclosed tags would
 * be searched again from each of them.
 */
const TOKENS =
  /<(?:script|style)\b[^]*?(?:<\/(?:script|style)\s*>|$)|<!--[^]*?(?:-->|$)|<(\/?)([a-z][a-z\d]*)((?:"[^"<]*"|'[^'<]*'|[^'"<>])*)>|(<?[^<]+|<)/gi;

/** Whether a text is HTML. "<5 mg" isn't. */
export const hasTags = (text: string) => /<[a-z/!]/i.test(text);

const splitNames = (names: string) => names.split(' ');
const blockElements = new Set(
  splitNames(
    'address article div dd dl dt footer h1 h2 h3 h4 h5 h6 header li ol p section table tbody tfoot thead tr ul',
  ),
);
const tableParts = new Set(splitNames('table tbody tfoot thead tr'));
const lists = new Set(splitNames('ul ol li'));
const markOf = new Map<string, Mark>([
  ...splitNames('b strong th h1 h2 h3 h4 h5 h6').map(name => [name, 'bold'] as const),
  ...splitNames('i em').map(name => [name, 'italic'] as const),
  ...splitNames('u ins').map(name => [name, 'underlined'] as const),
  ...splitNames('s strike del').map(name => [name, 'struck'] as const),
]);

/** Superscript and subscript characters: as plain text, "10<sup>9</sup>" would be another number. */
const scripts = new Map([
  ['sup', '⁰¹²³⁴⁵⁶⁷⁸⁹⁻'],
  ['sub', '₀₁₂₃₄₅₆₇₈₉₋'],
]);
const toScript = (text: string, scriptCharacters: string) =>
  text.replace(/[\d−-]/g, sign => scriptCharacters[/\d/.test(sign) ? Number(sign) : 10]!);

/** How many open tags are remembered. Texts aren't nested as deeply, but may have many tags that are never closed. */
const MAX_OPEN_TAGS = 30;

/** Any other link in an editor's text could start something that the user hasn't asked for. */
export const isSafeLink = (address: string) => /^(https?|mailto|tel):/i.test(address);

function getAttribute(attributes: string, name: string) {
  const match = new RegExp(`\\s${name}\\s*=\\s*(["'])(.*?)\\1`, 'is').exec(attributes);
  return decodeEntities(match?.[2] ?? '').trim();
}

/** A path such as "core/insurance", with or without the scheme of the app. */
const isAppPath = (address: string) => isOwnLink(address) || /^\/?\w[\w-]*(?:[/?]|$)/.test(address);

function getLink(attributes: string, allowsAppLinks: boolean) {
  const address = getAttribute(attributes, 'href');
  return isSafeLink(address) || (allowsAppLinks && isAppPath(address)) ? address : undefined;
}

function getPicture(attributes: string): TextPicture | undefined {
  const [address = '', text = '', width, height] = ['src', 'alt', 'width', 'height'].map(name =>
    getAttribute(attributes, name),
  );
  if (!/^https?:/i.test(address)) return undefined;
  // A width in percent says nothing about the shape of the picture.
  const parsePixels = (length = '') => (/^\d+(px)?$/.test(length) && parseInt(length, 10)) || undefined;
  return { address, text, width: parsePixels(width), height: parsePixels(height) };
}

/**
 * Splits a short HTML text into its paragraphs. Tags that are never closed do no harm. The kind of the list and the number
 * of its items are stored once for the whole text: after a nested list, the outer one continues with those of the inner
 * one. Links to screens of the app are only for callers that can open them (`allowsAppLinks`).
 */
export function parseParagraphs(html: string, allowsAppLinks = false): Paragraph[] {
  const openElements: { name: string; link?: string }[] = [];
  let listType = '';
  let itemCount = 0;
  let current: Paragraph = { element: '', runs: [] };
  const paragraphs = [current];
  let isAfterBlank = true;
  const table = createTableLines();
  /** The paragraph for the cells of the current row. */
  let line: Paragraph | undefined;

  function endLine(hasParagraphs = false) {
    if (line) line.runs = table.endLine(hasParagraphs);
    line = undefined;
  }

  function startParagraph(marker?: string) {
    endLine(true);
    // The first paragraph in a list item is the item itself.
    if (!marker && current.marker && !current.runs.length && !current.picture) return;
    current = {
      element: openElements.findLast(({ name }) => blockElements.has(name))?.name ?? '',
      marker,
      runs: [],
    };
    paragraphs.push(current);
    isAfterBlank = true;
  }

  function startCell(attributes: string) {
    if (!line) {
      startParagraph();
      line = current;
    }
    const getCount = (name: string) =>
      Number(new RegExp(`\\s${name}\\s*=\\s*["']?([1-9]\\d*)`, 'i').exec(attributes)?.[1] ?? 1);
    current = { element: 'td', runs: table.addCell(getCount('colspan'), getCount('rowspan')) };
    isAfterBlank = true;
  }

  function addText(text: string) {
    const script = scripts.get(openElements.findLast(({ name }) => scripts.has(name))?.name ?? '');
    const convertedText = script ? toScript(text, script) : text;
    const visibleText = isAfterBlank ? convertedText.replace(/^ /, '') : convertedText;
    if (!visibleText) return;
    isAfterBlank = /\s/.test(visibleText.at(-1)!);
    const marks = [...new Set(openElements.flatMap(({ name }) => markOf.get(name) ?? []))];
    const link = openElements.findLast(element => element.link)?.link;
    const last = current.runs.at(-1);
    if (last && last.link === link && String(last.marks) === String(marks)) last.text += visibleText;
    else current.runs.push({ text: visibleText, marks, link });
  }

  for (const [, slash, tag, attributes = '', text] of html.matchAll(TOKENS)) {
    const name = tag?.toLowerCase();
    if (text) addText(decodeEntities(text.replace(/[ \t\r\n\f]+/g, ' ')));
    if (!name) continue;
    if (name === 'img') {
      const picture = getPicture(attributes);
      if (!picture) continue;
      startParagraph();
      current.picture = { ...picture, link: openElements.findLast(element => element.link)?.link };
      startParagraph();
    } else if (slash) {
      const index = openElements.findLastIndex(element => element.name === name);
      if (index >= 0) openElements.splice(index, 1);
    } else if (name === 'a' || [blockElements, markOf, scripts].some(names => names.has(name))) {
      openElements.push({ name, link: name === 'a' ? getLink(attributes, allowsAppLinks) : undefined });
      if (openElements.length > MAX_OPEN_TAGS) openElements.shift();
    }

    if (!slash && (name === 'ul' || name === 'ol')) [listType, itemCount] = [name, 0];
    if (!slash && name === 'li') itemCount += 1;
    const marker = { ul: '•', ol: `${itemCount}.` }[listType];
    if (name === 'td' || name === 'th') {
      if (!slash) startCell(attributes);
    } else if (tableParts.has(name)) {
      // Only a table within a cell begins before the end of the row.
      if (slash || name !== 'table') endLine();
      startParagraph();
      if (!slash || name !== 'tr') table.startRow(name !== 'tr');
    } else if (line && !lists.has(name)) {
      // In a cell, paragraphs and headings are lines.
      if ((name === 'br' || blockElements.has(name)) && /[^\n]$/.test(current.runs.at(-1)?.text ?? ''))
        addText('\n');
    } else if (name === 'br') addText('\n');
    else if (blockElements.has(name)) startParagraph(!slash && name === 'li' ? marker : undefined);
  }
  endLine();
  return paragraphs.filter(({ runs, picture }) => picture || runs.some(({ text }) => text.trim()));
}
