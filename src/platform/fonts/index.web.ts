import type { LoadFonts } from './types';

/** A browser fetches a font when a text first needs it, and draws with its own letters until then. */
export const loadFonts: LoadFonts = async files => {
  for (const [name, file] of Object.entries(files))
    document.fonts.add(new FontFace(name, `url("${file}")`, { display: 'swap' }));
};
