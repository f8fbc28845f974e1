import { DYNAMIC_WEBSITE_URL } from '@/common/constants/websites';
import { isOwnSite } from './address';
import { onTop } from './opener';

/** A page of the website, named in the link or by the link itself. */
export const htmlLandingPage = onTop('HtmlLandingPage', link => ({
  url: isOwnSite(link.url ?? '') ? link.url : DYNAMIC_WEBSITE_URL() + link.path,
  title: link.title,
}));
