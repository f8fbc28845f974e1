/** Matches a complete web address. Other schemes aren't allowed, since they could start other apps or scripts. */
const WEB_ADDRESS = /^https?:\/\/[^\s/?#@\\]+(?::\d+)?(?:[/?#]\S*)?$/i;

/** True for a complete web address. Other texts are paths inside the app. */
export const isValidUrl = (text?: string | null): text is string => WEB_ADDRESS.test(text ?? '');

/** Decodes a text. If its escape sequences are invalid, the text is returned unchanged. */
export function safeDecodeURIComponent(text?: string | null): string {
  try {
    return decodeURIComponent(text ?? '');
  } catch {
    return text ?? '';
  }
}

/**
 * The value of the first query parameter whose name contains `param`; "" if there is none. Parameters after a "#" are
 * read, too.
 */
export function getQueryParamValueFromUrl({
  param,
  urlLink,
}: {
  param: string;
  urlLink?: string | null;
}): string {
  const pairs = (urlLink ?? '').replace('#', '?').matchAll(/[?&]([^=#?&]+)=([^#?&]*)/g);
  for (const [, name, value] of pairs) if (name!.includes(param)) return value!;
  return '';
}

/** Converts a link to a title: "specialities/general-medicine?x=1" becomes "General Medicine". */
export function breadCrumbDecoder(link?: string | null): string {
  const path = (link ?? '').split(/[?#]/)[0]!;
  const lastSegment = path.split('/').filter(Boolean).at(-1) ?? '';
  return safeDecodeURIComponent(lastSegment)
    .split(/[-_+\s]+/)
    .filter(Boolean)
    .map(word => word[0]!.toUpperCase() + word.slice(1))
    .join(' ');
}
