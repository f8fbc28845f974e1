/*
 * Turns two text tables into one list of brands, with ids given by position. The handwritten
 * product rows find their brand here by its English name, while the generated assortment walks
 * through the whole list and uses the brands that have a standard range. Names, order and ranges
 * thus all affect the catalogue.
 */
import type { packageColors } from '../../../src/base/theme/packageColors.ts';
import type { LocalizedText } from '../../refusals.ts';

/**
 * The English name serves as a key: a product row must spell it exactly as here, and with
 * duplicates the first brand wins. Colour and logo are cast from text, so the compiler doesn't
 * notice a misspelt one in the tables.
 */
export interface Brand {
  id: string;
  name: LocalizedText;
  color: keyof typeof packageColors;
  logo: 'leaf' | 'drop' | 'sun' | 'star' | 'wave' | 'cross' | 'rings' | 'heart';
  /** Whether the brand is shown among the promoted brands. */
  isPromoted: boolean;
  /**
   * The top categories in which the brand has every usual product, and the factor by which its prices differ from those
   * of other brands.
   */
  standardRange?: { categoryIds: string; priceFactor: number };
}

/** English name | Arabic name | colour | logo | promoted */
const rows = `
Pellio Basics | بيليو بيسكس | emerald | cross | promoted
Zohrel | زهريل | coral | wave
Barakid | باراكيد | lagoon | star | promoted
Pulmera | بولميرا | sky | wave
Zefrion | زفريون | violet | leaf
Gastrovi | غاستروفي | olive | rings
Cardelio | كارديليو | ruby | heart
Glucoren | غلوكورين | ocean | drop
Sahlin | ساهلين | steel | cross
Omvita | أومفيتا | olive | sun | promoted
Tamrin | تمرين | ink | star | promoted
Rihan Botanics | ريحان بوتانيكس | mint | leaf | promoted
Lumeyra | لوميرا | rose | drop | promoted
Derhana | ديرهانا | pearl | rings | promoted
Sandovi | ساندوفي | sun | sun | promoted
Mawj | موج | ocean | wave
Harireen | حريرين | earth | leaf | promoted
Sidrela | سدريلا | berry | heart
Miswara | مسوارا | emerald | leaf | promoted
Okulia | أوكوليا | sky | rings
Tibbex | تيبكس | steel | wave
Dammada | ضمادة بلس | ruby | cross
Khutwa | خطوة | violet | star`;

/** The same columns, followed by: top categories | price factor */
const brandsWithStandardRange = `
Qamarine | قمرين | pearl | drop | promoted | 3 4 | 1.5
Velith | فيليث | violet | leaf | | 3 4 5 | 1.2
Tarvida | تارفيدا | ocean | cross | | 1 7 | 1
Noorvia | نورفيا | sun | star | promoted | 2 3 | 1.1
Selwada | سلوادا | rose | heart | | 3 4 5 | 0.9
Halimar | هاليمار | lagoon | wave | promoted | 5 6 | 1.1
Zayrin | زايرين | coral | rings | | 1 2 | 0.9
Orvanta | أورفانتا | steel | star | | 1 7 | 1.3
Mirellin | ميريلين | berry | leaf | | 3 4 | 1.3
Dunevia | دونيفيا | sand | sun | promoted | 3 4 | 1
Sabkhara | سبخارا | mint | drop | | 2 6 7 | 0.8
Ludrina | لودرينا | sky | heart | | 5 6 | 0.9
Palmiva | بالميفا | olive | leaf | | 2 4 5 | 0.8
Ghadira | غديرا | emerald | wave | | 1 3 6 | 1
Khuzara | خزارا | earth | rings | | 2 3 4 | 0.7
Rimalto | ريمالتو | ink | cross | | 1 2 7 | 1.2
Talyven | تاليفن | ruby | star | | 1 6 7 | 1.1
Wadira | واديرا | olive | wave | | 3 4 5 | 0.8
Yasmelle | ياسميل | rose | leaf | promoted | 3 4 5 | 1.4
Finjara | فنجارا | coral | sun | | 2 5 | 1
Marjanel | مرجانيل | lagoon | drop | | 3 4 6 | 1.1
Safirio | سافيريو | ocean | rings | | 6 7 | 1.4
Bahrella | بحريلا | sky | wave | | 1 3 4 | 0.9
Naseemo | نسيمو | mint | heart | | 1 2 5 | 0.7`;

/**
 * The second table begins with a line break and the first ends without one, so joining them leaves
 * no blank row between. Trimming removes the break at the very start, which would otherwise become
 * a nameless brand.
 */
export const brands: Brand[] = (rows + brandsWithStandardRange)
  .trim()
  .split('\n')
  .map((row, index) => {
    // Columns count by position, so an unpromoted brand with a range keeps its empty fifth column:
    // Velith gives "", "3 4 5", "1.2". Rows of the first table end earlier, which leaves
    // categoryIds undefined and the brand without a range.
    const [en = '', ar = '', color, logo, promoted, categoryIds, priceFactor] = row
      .split('|')
      .map(part => part.trim());
    // Ids follow the row order from 501. The first table has 23 rows, so Qamarine at index 23
    // becomes 524; a new row shifts the ids of all brands below it.
    return {
      id: `${501 + index}`,
      name: { en, ar },
      color: color as Brand['color'],
      logo: logo as Brand['logo'],
      isPromoted: promoted === 'promoted',
      standardRange: categoryIds ? { categoryIds, priceFactor: Number(priceFactor) } : undefined,
    };
  });
