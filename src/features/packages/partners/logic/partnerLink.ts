import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { currentLanguage } from '@/base/texts/text';
import type { CareviaPackage } from '../../data/types';

/** A name as a part of an address, without what would end or divide it. */
const written = (name = '') =>
  encodeURIComponent(
    name
      .toLowerCase()
      .replace(/[\s/?#%\\-]+/g, ' ')
      .trim()
      .replaceAll(' ', '-'),
  );

/** The page of a package on the website, which opens it in the application too. */
export const partnerLink = ({ id, name }: CareviaPackage) =>
  `${DYNAMIC_WEBSITE_URL()}${currentLanguage()}/carevia/packages/p/${written(name) || 'package'}/${encodeURIComponent(id)}`;
