import type { Words } from '../../refusals.ts';
import { makers, type Maker } from './brands.ts';
import { beauty } from './shelves/beauty.ts';
import { family } from './shelves/family.ts';
import { health } from './shelves/health.ts';
import { medicines } from './shelves/medicines.ts';
import { vitamins } from './shelves/vitamins.ts';
import { sizeCalled } from './sizes.ts';

export interface Shelf {
  id: string;
  name: Words;
  level: number;
  /** Its sign, for the top levels. */
  icon: string;
  parent?: Shelf;
  below: Shelf[];
}

export type Form =
  | 'carton'
  | 'bottle'
  | 'tube'
  | 'pouch'
  | 'spray'
  | 'jar'
  | 'pot'
  | 'tub'
  | 'pump'
  | 'dropper'
  | 'feeder'
  | 'brush'
  | 'monitor'
  | 'thermometer'
  | 'brace';

/** Sets of products that the pharmacy has put together. */
export type Collection = 'best' | 'essential' | 'trend' | 'new';

export interface Ware {
  sku: string;
  /** What all sizes of it have in common. */
  line: string;
  maker: Maker;
  title: Words;
  purpose: Words;
  size?: Words;
  /** In the currency of the Emirates. */
  price: number;
  /** How many percent less it costs now. */
  reduction: number;
  /** Three of it cost less. */
  isBundled: boolean;
  needsPrescription: boolean;
  /** A doctor of the weight programme prescribes it by video. */
  isPrescribedByVideo: boolean;
  supply: 'plenty' | 'low' | 'out';
  collections: Collection[];
  form: Form;
  /** The lowest shelf on which it stands. */
  shelf: Shelf;
}

const collections: Collection[] = ['best', 'essential', 'trend', 'new'];

export const shelves: Shelf[] = [];
export const wares: Ware[] = [];

const parts = (row: string) => row.split('|').map(part => part.trim());

/** "## English | Arabic | sign": the deeper the shelf, the more signs. The lowest ones say what their packs look like. */
function addShelf(heading: string, above: Shelf[]) {
  const level = heading.indexOf(' ');
  const [en = '', ar = '', icon = ''] = parts(heading.slice(level));
  const parent = above[level - 2];
  const beside = level === 1 ? shelves.filter(shelf => !shelf.parent) : parent!.below;
  const shelf = {
    id: `${parent?.id ?? ''}${beside.length + 1}`,
    name: { en, ar },
    level,
    icon: level === 1 ? icon : (parent?.icon ?? ''),
    parent,
    below: [],
  };
  parent?.below.push(shelf);
  shelves.push(shelf);
  return { path: [...above.slice(0, level - 1), shelf], form: icon as Form };
}

/** "Maker | English | Arabic | size price, size price | purpose in English | in Arabic | marks" */
function addWares(row: string, shelf: Shelf, place: number, usualForm: Form) {
  const [maker, en = '', ar = '', sizes = '', why = '', whyArabic = '', marks = ''] = parts(row);
  const marked = marks.split(' ');
  const line = `${shelf.id}${place}`;
  sizes.split(', ').forEach((text, index) => {
    const [, size = '', price = ''] = /^(.*) ([\d.]+)$/.exec(text)!;
    wares.push({
      sku: `${line}${index + 1}`,
      line,
      maker: makers.find(({ name }) => name.en === maker)!,
      title: { en, ar },
      purpose: { en: why, ar: whyArabic },
      size: sizeCalled(size),
      price: Number(price),
      reduction: -Number(marked.find(mark => /^-\d+$/.test(mark)) ?? 0),
      isBundled: marked.includes('bundle'),
      needsPrescription: marked.includes('rx'),
      isPrescribedByVideo: marked.includes('video'),
      supply: marked.includes('out') ? 'out' : marked.includes('low') ? 'low' : 'plenty',
      collections: collections.filter(name => marked.includes(name)),
      form: (marked.find(mark => mark.startsWith('as:'))?.slice(3) as Form) ?? usualForm,
      shelf,
    });
  });
}

let path: Shelf[] = [];
let form: Form = 'carton';
let place = 0;
for (const row of [medicines, vitamins, beauty, family, health].join('').split('\n').filter(Boolean)) {
  if (row.startsWith('#')) {
    ({ path, form } = addShelf(row, path));
    place = 0;
  } else addWares(row, path.at(-1)!, ++place, form);
}
