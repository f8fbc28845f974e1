/** Multiplies the lightness of a colour ("#RRGGBB"), and keeps its hue. */
export function lighten(colour: string, factor: number) {
  const channels = [1, 3, 5].map(index => parseInt(colour.slice(index, index + 2), 16) / 255);
  const lightness = (Math.min(...channels) + Math.max(...channels)) / 2;
  const newLightness = Math.min(1, lightness * factor);
  // The nearer a colour is to white or black, the less its channels can differ.
  const getMaxSpread = (value: number) => 1 - Math.abs(2 * value - 1);
  const spreadFactor = getMaxSpread(newLightness) / (getMaxSpread(lightness) || 1);
  const newChannels = channels.map(channel =>
    Math.round(255 * (newLightness + (channel - lightness) * spreadFactor)),
  );
  return `rgb(${newChannels.join(', ')})`;
}
