/** Converts a colour with three or six hexadecimal digits to "rgba(...)". */
export function hexToRgba(hex: string, alpha = 1) {
  const digits = /^#?([\da-f]{3}|[\da-f]{6})$/i.exec(hex)?.[1];
  if (!digits) throw new Error('Invalid hex color');
  const pairs = digits.length === 3 ? digits.replace(/./g, '$&$&') : digits;
  const [red, green, blue] = [0, 2, 4].map(index => parseInt(pairs.slice(index, index + 2), 16));
  return `rgba(${red}, ${green}, ${blue}, ${alpha})`;
}
