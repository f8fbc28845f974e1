import type { LoadFonts } from './types';

/** A browser loads each font when a text first needs it, and shows the text in another font until then. */
export const loadFonts: LoadFonts = async files => {
  for (const [name, file] of Object.entries(files))
    document.fonts.add(new FontFace(name, `url("${file}")`, { display: 'swap' }));
};
