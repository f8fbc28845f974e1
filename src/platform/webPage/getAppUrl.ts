/** Matches URLs that could read the phone's files, or run code in the page. */
const forbidden = /^(content|file|javascript|intent):/i;

/** Matches the URLs with which Android's browsers open other apps. Their scheme is at the end. */
const intent = /^intent:(?<rest>[^#]*)#Intent;(?:.*;)?scheme=(?<scheme>[\w+.-]+);/i;

/** The URL with which the phone opens another app for a web page. Undefined if web pages may not open this URL. */
export function getAppUrl(address: string) {
  const { scheme, rest } = intent.exec(address)?.groups ?? {};
  const appUrl = scheme ? `${scheme}:${rest}` : address;
  return forbidden.test(appUrl) ? undefined : appUrl;
}
