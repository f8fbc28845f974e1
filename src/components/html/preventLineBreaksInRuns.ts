import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import type { Run } from './runs';

/** Matches each visible character, together with the invisible marks around it. */
const characters =
  /[\u200e\u200f\u2066-\u2069]*[^\u200e\u200f\u2066-\u2069](?:[\u200e\u200f\u2066-\u2069]+$)?/g;

/** Like `preventLineBreaks`, for a paragraph in which only a part of an amount may be bold, or only the amount. */
export function preventLineBreaksInRuns(runs: readonly Run[]): Run[] {
  const paragraph = runs.map(({ text }) => text).join('');
  const rest = preventLineBreaks(paragraph, { isDecoded: true }).match(characters) ?? [];
  return runs.map(run => ({
    ...run,
    text: rest.splice(0, run.text.match(characters)?.length ?? 0).join(''),
  }));
}
