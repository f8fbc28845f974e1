/** A request to open a link. The link can be in four places, and the first one that isn't empty counts. */
export interface DeepLinkRequest {
  linkMobile?: string;
  data?: { linkMobile?: string; link?: string };
  link?: string;
  /** The title of a web page that opens inside the app. */
  title?: string;
  /** The browser opens this URL instead of the link. */
  desktoplink?: string;
  /** The position of a pressed icon, and the number of icons. */
  iconIndex?: number;
  iconslength?: number;
  exitDefault?: boolean;
  /** Data for the screen of the link about the previous screen, or only the previous screen's name for reports. */
  navigationParams?: Record<string, unknown> | string;
  [field: string]: unknown;
}

/** Longer than the URLs that browsers accept. */
const MAX_LENGTH = 8000;

/** The link of a request; "" if there is none, or if it is too long. */
export function linkOf({ linkMobile, data, link }: DeepLinkRequest): string {
  const firstLink = [linkMobile, data?.linkMobile, data?.link, link].find(Boolean);
  if (typeof firstLink !== 'string' || firstLink.length > MAX_LENGTH) return '';
  const text = firstLink.trim();
  // Editors write messages for WhatsApp as usual texts: "I need a refill", "20% off".
  return /^https?:/i.test(text) ? text.replace(/\s|%(?![\da-f]{2})/gi, encodeURIComponent) : text;
}
