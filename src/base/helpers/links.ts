/** The pattern of a whole web address. Any other scheme could start something that nobody asked for. */
const WEB_ADDRESS = /^https?:\/\/[^\s/?#@\\]+(?::\d+)?(?:[/?#]\S*)?$/i;

/** True for a complete web address. Any other text is a path within the application. */
export const isValidUrl = (text?: string | null): text is string => WEB_ADDRESS.test(text ?? '');

/** The decoded text; one with broken escapes stays as it is. */
export function safeDecodeURIComponent(text?: string | null): string {
  try {
    return decodeURIComponent(text ?? '');
  } catch {
    return text ?? '';
  }
}

/**
 * The value of the first query parameter whose name contains `param`; "" without one. Parameters that follow a "#"
 * count too.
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

/** "specialities/general-medicine?x=1" as a title: "General Medicine". */
export function breadCrumbDecoder(link?: string | null): string {
  const path = (link ?? '').split(/[?#]/)[0]!;
  const last = path.split('/').filter(Boolean).at(-1) ?? '';
  return safeDecodeURIComponent(last)
    .split(/[-_+\s]+/)
    .filter(Boolean)
    .map(word => word[0]!.toUpperCase() + word.slice(1))
    .join(' ');
}
