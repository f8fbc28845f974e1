/** Stands in the place of the library's own (see metro.config.js). A browser reads colours as they are written. */
export default function written(color: string | undefined, opacity = 1) {
  return color && opacity < 1 ? `color-mix(in srgb, ${color} ${opacity * 100}%, transparent)` : color;
}
