import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { currentLanguage } from '@/base/texts/text';
import type { CareviaPackage } from '../../data/types';

/** Converts a name into a part of a URL, without characters that would end or divide the path. */
const toUrlPart = (name = '') =>
  encodeURIComponent(
    name
      .toLowerCase()
      .replace(/[\s/?#%\\-]+/g, ' ')
      .trim()
      .replaceAll(' ', '-'),
  );

/** The URL of a package on the website, which also opens the package in the app. */
export const partnerLink = ({ id, name }: CareviaPackage) =>
  `${DYNAMIC_WEBSITE_URL()}${currentLanguage()}/carevia/packages/p/${toUrlPart(name) || 'package'}/${encodeURIComponent(id)}`;
