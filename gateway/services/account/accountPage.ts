import { neutral } from '../../../src/base/theme/colors.ts';
import type { LocalizedText } from '../../refusals.ts';
import type { Service } from '../../routers.ts';
import { accountRows } from '../../seed/accountPage.ts';
import type { BannerName } from '../../seed/pages/banners.ts';
import { slidesOf } from '../../seed/pages/blocks.ts';

type Translate = (text: LocalizedText) => string;

/** Translates all texts in a tree, and replaces the names of icons with their URLs. */
function toAnswer(node: unknown, translate: Translate, origin: string): unknown {
  if (Array.isArray(node)) return node.map(member => toAnswer(member, translate, origin));
  if (typeof node !== 'object' || node === null) return node;
  if ('en' in node) return translate(node as LocalizedText);
  return Object.fromEntries(
    Object.entries(node).map(([name, member]) =>
      name === 'icon'
        ? ['image', `${origin}/static/signs/${member}.svg`]
        : [name, toAnswer(member, translate, origin)],
    ),
  );
}

/**
 * The content of the account tab. The banners come first in the list. The app puts them into the rows that are meant
 * for them.
 */
export const accountPage: Service = ({ anyone }, endpoints) => {
  anyone.get(
    `${endpoints.CMS_COMMON_API}NATIVE_ACCOUNT_PAGE/details`,
    ({ translate, country, url: { origin } }) => {
      const language = translate({ en: 'en', ar: 'ar' }) as 'en' | 'ar';
      const banners = (...names: BannerName[]) => ({
        backgroundColor: neutral.white,
        banners: slidesOf(names, { origin, language, country }),
      });
      const rows = toAnswer(accountRows(country), translate, origin) as object[];
      return { data: { template: [banners('heart', 'children'), banners('video'), ...rows] } };
    },
  );
};
