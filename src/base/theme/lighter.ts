/** A colour "#RRGGBB" with so many times its lightness, and the same hue. */
export function lighter(colour: string, times: number) {
  const parts = [1, 3, 5].map(at => parseInt(colour.slice(at, at + 2), 16) / 255);
  const lightness = (Math.min(...parts) + Math.max(...parts)) / 2;
  const wanted = Math.min(1, lightness * times);
  // The nearer to white or black, the less the parts can differ.
  const roomAt = (light: number) => 1 - Math.abs(2 * light - 1);
  const spread = roomAt(wanted) / (roomAt(lightness) || 1);
  const shown = parts.map(part => Math.round(255 * (wanted + (part - lightness) * spread)));
  return `rgb(${shown.join(', ')})`;
}
