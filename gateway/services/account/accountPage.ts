import type { Service } from '../../routers.ts';
import type { LocalizedText } from '../../refusals.ts';
import { accountRows } from '../../seed/accountPage.ts';
import { neutral } from '../../../src/base/theme/colors.ts';
import type { BannerName } from '../../seed/pages/banners.ts';
import { slidesOf } from '../../seed/pages/blocks.ts';

type Say = (words: LocalizedText) => string;

/** The same tree in one language, with the addresses of its pictures. */
function written(part: unknown, say: Say, origin: string): unknown {
  if (Array.isArray(part)) return part.map(member => written(member, say, origin));
  if (typeof part !== 'object' || part === null) return part;
  if ('en' in part) return say(part as LocalizedText);
  return Object.fromEntries(
    Object.entries(part).map(([name, member]) =>
      name === 'icon'
        ? ['image', `${origin}/static/signs/${member}.svg`]
        : [name, written(member, say, origin)],
    ),
  );
}

/** What the account tab shows. Banners come first, whichever row has the place for them. */
export const accountPage: Service = ({ anyone }, at) => {
  anyone.get(`${at.CMS_COMMON_API}NATIVE_ACCOUNT_PAGE/details`, ({ translate, country, url: { origin } }) => {
    const language = translate({ en: 'en', ar: 'ar' }) as 'en' | 'ar';
    const banners = (...names: BannerName[]) => ({
      backgroundColor: neutral.white,
      banners: slidesOf(names, { origin, language, country }),
    });
    const rows = written(accountRows(country), translate, origin) as object[];
    return { data: { template: [banners('heart', 'children'), banners('video'), ...rows] } };
  });
};
