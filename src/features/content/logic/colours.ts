const HEX = /#[\da-f]{3,6}/i;

/** Editors write colours as a name, a code, or both. */
export function separateColorAndHex(text?: string | null) {
  const hexCode = text?.match(HEX)?.[0] ?? null;
  return { colorName: text?.replace(hexCode ?? '', '').trim(), hexCode };
}
