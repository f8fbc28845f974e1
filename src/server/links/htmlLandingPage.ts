import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { isWebsitePage } from './address';
import { asText, getScreenOpener } from './opener';

/** A page of the website. The link contains its URL, or is itself the path of the page. */
export const htmlLandingPage = getScreenOpener('HtmlLandingPage', link => ({
  url: isWebsitePage(asText(link.url) ?? '') ? link.url : DYNAMIC_WEBSITE_URL() + link.path,
  title: link.title,
}));
