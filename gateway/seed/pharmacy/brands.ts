import type { packs } from '../../../src/base/theme/packs.ts';
import type { Words } from '../../refusals.ts';

export interface Maker {
  id: string;
  name: Words;
  dye: keyof typeof packs;
  sign: 'leaf' | 'drop' | 'sun' | 'star' | 'wave' | 'cross' | 'rings' | 'heart';
  /** Shown where the pharmacy presents brands. */
  isPromoted: boolean;
}

/** English name | Arabic name | dye | sign | promoted */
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

export const makers: Maker[] = rows
  .trim()
  .split('\n')
  .map((row, index) => {
    const [en = '', ar = '', dye, sign, promoted] = row.split('|').map(part => part.trim());
    return {
      id: `${501 + index}`,
      name: { en, ar },
      dye: dye as Maker['dye'],
      sign: sign as Maker['sign'],
      isPromoted: promoted === 'promoted',
    };
  });
