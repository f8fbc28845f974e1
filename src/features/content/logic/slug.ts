import { safeDecodeURIComponent } from '@/base/helpers/links';

/** The name of a page as a link gives it, without the link's query; "" for one that would lead elsewhere. */
export function toSlug(fromLink?: string) {
  const name = safeDecodeURIComponent(fromLink?.split('?')[0]);
  return /[/\\?#]|\.\.|^\.$/.test(name) ? '' : name;
}
