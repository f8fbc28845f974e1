import { parseJSON } from '@/base/helpers/json';
import { isValidUrl } from '@/base/helpers/links';

/** Reads a message of the leaflet's page: a product to open, or the address of another site. */
export function heard(text: string): { sku?: string; page?: string } {
  if (isValidUrl(text)) return { page: text };
  const { productId } = parseJSON<{ productId?: unknown }>(text) ?? {};
  const isName = typeof productId === 'number' || (typeof productId === 'string' && productId);
  return isName ? { sku: String(productId) } : {};
}
