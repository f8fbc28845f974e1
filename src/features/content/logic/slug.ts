import { safeDecodeURIComponent } from '@/base/helpers/links';

/** Reads the name of a page from a link, without the query; "" if the name isn't valid. */
export function toSlug(link?: string) {
  const name = safeDecodeURIComponent(link?.split('?')[0]);
  return /[/\\?#]|\.\.|^\.$/.test(name) ? '' : name;
}
