import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import type { HomecareItem } from '../../data/services';

/** A name as a part of an address: words with hyphens between them, and nothing that would end or divide it. */
export const printHyphen = (name = '') =>
  encodeURIComponent(
    name
      .trim()
      .replace(/[/?#%\\]/g, ' ')
      .trim()
      .replace(/[\s-]+/g, '-')
      .toLowerCase(),
  );

/** The page of a service on the website, which opens it in the application too. */
export const serviceLink = ({ name, hisid }: HomecareItem) =>
  `${DYNAMIC_WEBSITE_URL()}home-care/services/searchresult/${printHyphen(name) || 'service'}/${encodeURIComponent(hisid)}`;
