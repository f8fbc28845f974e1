const HEX = /#[\da-f]{3,6}/i;

/** Reads the colour of a block. Editors write a name, a hex code, or both. */
export function separateColorAndHex(colour?: unknown) {
  const text = typeof colour === 'string' ? colour : undefined;
  const hexCode = text?.match(HEX)?.[0] ?? null;
  return { colorName: text?.replace(hexCode ?? '', '').trim(), hexCode };
}
