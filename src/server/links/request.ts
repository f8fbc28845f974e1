/** A link as it is handed over. The first filled one of its four places counts. */
export interface DeepLinkRequest {
  linkMobile?: string;
  data?: { linkMobile?: string; link?: string };
  link?: string;
  /** For a web page that opens inside the application. */
  title?: string;
  /** Opens in the system's browser instead of the link. */
  desktoplink?: string;
  /** Of a tapped icon: its place, and how many there are. */
  iconIndex?: number;
  iconslength?: number;
  exitDefault?: boolean;
  /** What the screen behind the link is to know of the one before it, or the name of that for reports. */
  navigationParams?: Record<string, unknown> | string;
  [field: string]: unknown;
}

/** Longer than any browser's addresses. */
const LIMIT = 8000;

/** The link of a request; "" when there is none that could be one. */
export function linkOf({ linkMobile, data, link }: DeepLinkRequest): string {
  const found = [linkMobile, data?.linkMobile, data?.link, link].find(Boolean);
  return typeof found === 'string' && found.length <= LIMIT ? found.trim() : '';
}
