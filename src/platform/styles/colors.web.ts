/** Replaces the library's own function (see `metro.config.js`). Browsers understand all colours as they are written. */
export default function toCssColor(color: string | undefined, opacity = 1) {
  return color && opacity < 1 ? `color-mix(in srgb, ${color} ${opacity * 100}%, transparent)` : color;
}
