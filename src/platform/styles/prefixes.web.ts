// Stands in the place of the library's own table (see metro.config.js), which knows the names of styles in browsers of
// ten years ago and tries each of them on every style.

/** Styles that some of today's browsers know only with the prefix "Webkit". */
const first = new Set(
  'appearance backdropFilter boxDecorationBreak hyphens maskImage maskPosition maskRepeat maskSize textSizeAdjust userSelect'.split(
    ' ',
  ),
);

export default function withFirstNames(style: Record<string, unknown>) {
  // Until a font has come a browser draws with one of its own, and by itself it takes one with serifs.
  if (style.fontFamily) style.fontFamily = `${String(style.fontFamily)},sans-serif`;
  for (const name of Object.keys(style))
    if (first.has(name)) style[`Webkit${name[0]!.toUpperCase()}${name.slice(1)}`] = style[name];
  return style;
}
