import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import type { HomecareItem } from '../../data/services';

/** Converts a name to a part of a URL: words with hyphens between them, without characters that end or divide a URL. */
export const printHyphen = (name = '') =>
  encodeURIComponent(
    name
      .trim()
      .replace(/[/?#%\\]/g, ' ')
      .trim()
      .replace(/[\s-]+/g, '-')
      .toLowerCase(),
  );

/** The URL of a service on the website, which also opens the service in the app. */
export const serviceLink = ({ name, hisid }: HomecareItem) =>
  `${DYNAMIC_WEBSITE_URL()}home-care/services/searchresult/${printHyphen(name) || 'service'}/${encodeURIComponent(hisid)}`;
