/** A number from 0 to below `limit`. The same text always has the same number. */
export function stableRandom(text: string, limit: number) {
  let sum = 7;
  for (const letter of text) sum = (sum * 31 + letter.codePointAt(0)!) % 1_000_003;
  return sum % limit;
}
