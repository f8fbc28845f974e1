// Replaces the library's own table (see `metro.config.js`), which contains the prefixes for browsers of ten years ago,
// and checks all of them for each style.

/** The styles that some current browsers only support with the prefix "Webkit". */
const prefixedStyles = new Set(
  'appearance backdropFilter boxDecorationBreak hyphens maskImage maskPosition maskRepeat maskSize textSizeAdjust userSelect'.split(
    ' ',
  ),
);

export default function addPrefixes(style: Record<string, unknown>) {
  // Until a font is loaded, the browser uses another one. Without this, it would have serifs.
  if (style.fontFamily) style.fontFamily = `${String(style.fontFamily)},sans-serif`;
  for (const name of Object.keys(style))
    if (prefixedStyles.has(name)) style[`Webkit${name[0]!.toUpperCase()}${name.slice(1)}`] = style[name];
  return style;
}
