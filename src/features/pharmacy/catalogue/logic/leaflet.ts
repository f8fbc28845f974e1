import { parseJSON } from '@/base/helpers/json';
import { isValidUrl } from '@/base/helpers/links';

/** Parses a message from the leaflet's web page: the sku of a product to open, or the URL of another site. */
export function parseLeafletMessage(text: string): { sku?: string; page?: string } {
  if (isValidUrl(text)) return { page: text };
  const { productId } = parseJSON<{ productId?: unknown }>(text) ?? {};
  const isId = typeof productId === 'number' || (typeof productId === 'string' && productId);
  return isId ? { sku: String(productId) } : {};
}
