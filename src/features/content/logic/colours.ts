const HEX = /#[\da-f]{3,6}/i;

/** Reads a colour, which editors write as a name, a code, or both. */
export function separateColorAndHex(written?: unknown) {
  const text = typeof written === 'string' ? written : undefined;
  const hexCode = text?.match(HEX)?.[0] ?? null;
  return { colorName: text?.replace(hexCode ?? '', '').trim(), hexCode };
}
