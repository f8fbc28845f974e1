import { safeDecodeURIComponent } from '@/base/helpers/links';

/** Reads the name of a page from a link, without the query; "" if the name isn't valid. */
export function toSlug(fromLink?: string) {
  const name = safeDecodeURIComponent(fromLink?.split('?')[0]);
  return /[/\\?#]|\.\.|^\.$/.test(name) ? '' : name;
}
