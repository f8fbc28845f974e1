/** The names of the characters from U+00A0 on, in order. */
const latin = (
  'nbsp iexcl cent pound curren yen brvbar sect uml copy ordf laquo not shy reg macr deg plusmn sup2 sup3 acute ' +
  'micro para middot cedil sup1 ordm raquo frac14 frac12 frac34 iquest Agrave Aacute Acirc Atilde Auml Aring AElig ' +
  'Ccedil Egrave Eacute Ecirc Euml Igrave Iacute Icirc Iuml ETH Ntilde Ograve Oacute Ocirc Otilde Ouml times Oslash ' +
  'Ugrave Uacute Ucirc Uuml Yacute THORN szlig agrave aacute acirc atilde auml aring aelig ccedil egrave eacute ' +
  'ecirc euml igrave iacute icirc iuml eth ntilde ograve oacute ocirc otilde ouml divide oslash ugrave uacute ucirc ' +
  'uuml yacute thorn yuml'
).split(' ');

/** The names of the small Greek letters, in order. */
const greek = (
  'alpha beta gamma delta epsilon zeta eta theta iota kappa lambda mu nu xi omicron pi rho sigmaf sigma tau upsilon ' +
  'phi chi psi omega'
).split(' ');

const characters = new Map([
  ...latin.map((name, index) => [name, String.fromCharCode(0xa0 + index)] as const),
  ...greek.map((name, index) => [name, String.fromCharCode(0x3b1 + index)] as const),
  ...Object.entries({
    amp: '&',
    lt: '<',
    gt: '>',
    quot: '"',
    apos: "'",
    ndash: '–',
    mdash: '—',
    lsquo: '‘',
    rsquo: '’',
    ldquo: '“',
    rdquo: '”',
    bull: '•',
    hellip: '…',
    trade: '™',
    euro: '€',
    le: '≤',
    ge: '≥',
    minus: '−',
    rarr: '→',
    // Invisible characters that set the direction of words, or join letters.
    lrm: '\u200e',
    rlm: '\u200f',
    zwnj: '\u200c',
    zwj: '\u200d',
  }),
]);

function fromCharacterCode(digits: string) {
  const code = digits[0]!.toLowerCase() === 'x' ? parseInt(digits.slice(1), 16) : parseInt(digits, 10);
  return code <= 0x10ffff ? String.fromCodePoint(code) : '\ufffd';
}

/**
 * Replaces entities such as "&eacute;" and "&#233;" with their characters. Unknown names stay as they are, and a missing
 * text becomes an empty one.
 */
export const decodeEntities = (text?: string | null) =>
  (text ?? '').replace(/&(?:#(x[\da-f]+|\d+)|([a-z][a-z\d]*));/gi, (entity, digits?: string, name = '') =>
    digits ? fromCharacterCode(digits) : (characters.get(name) ?? entity),
  );
