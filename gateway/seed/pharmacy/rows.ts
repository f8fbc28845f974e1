import type { Maker } from './brands.ts';
import { getSizeLabel } from './sizes.ts';
import type { Collection, Form, Shelf, Product } from './ware.ts';

const collections: Collection[] = ['best', 'essential', 'trend', 'new'];

export const splitRow = (row: string) => row.split('|').map(part => part.trim());

/**
 * All sizes of a thing: "English | Arabic | size price, size price | purpose in English | in Arabic | marks". Some makers
 * are dearer than others.
 */
export function toProducts(row: string[], variantGroupId: string, maker: Maker, shelf: Shelf, level = 1): Product[] {
  const [en = '', ar = '', sizes = '', why = '', whyArabic = '', marks = ''] = row;
  const marked = marks.split(' ');
  return sizes.split(', ').map((text, index) => {
    const [, size = '', price = ''] = /^(.*) ([\d.]+)$/.exec(text)!;
    return {
      sku: `${variantGroupId}${index + 1}`,
      variantGroupId,
      maker,
      title: { en, ar },
      purpose: { en: why, ar: whyArabic },
      size: getSizeLabel(size),
      price: level === 1 ? Number(price) : Math.round(Number(price) * level * 2) / 2,
      reduction: -Number(marked.find(mark => /^-\d+$/.test(mark)) ?? 0),
      isBundled: marked.includes('bundle'),
      needsPrescription: marked.includes('rx'),
      isPrescribedByVideo: marked.includes('video'),
      supply: marked.includes('out') ? 'out' : marked.includes('low') ? 'low' : 'plenty',
      collections: collections.filter(name => marked.includes(name)),
      form: (marked.find(mark => mark.startsWith('as:'))?.slice(3) as Form) ?? shelf.form ?? 'carton',
      shelf,
    };
  });
}
