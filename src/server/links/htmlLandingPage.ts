import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { isWebsitePage } from './address';
import { asText, onTop } from './opener';

/** A page of the website, named in the link or by the link itself. */
export const htmlLandingPage = onTop('HtmlLandingPage', link => ({
  url: isWebsitePage(asText(link.url) ?? '') ? link.url : DYNAMIC_WEBSITE_URL() + link.path,
  title: link.title,
}));
