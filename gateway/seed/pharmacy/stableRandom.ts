/** A number below `limit` that is always the same for the same text. */
export function stableRandom(text: string, limit: number) {
  let sum = 7;
  for (const letter of text) sum = (sum * 31 + letter.codePointAt(0)!) % 1_000_003;
  return sum % limit;
}
