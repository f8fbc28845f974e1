import { parseJSON } from '@/base/helpers/json';
import { isValidUrl } from '@/base/helpers/links';

/** What a page of the leaflet says: a product to open, or somebody else's page to which it wants to go. */
export function heard(text: string): { sku?: string; page?: string } {
  if (isValidUrl(text)) return { page: text };
  const { productId } = parseJSON<{ productId?: unknown }>(text) ?? {};
  const isName = typeof productId === 'number' || (typeof productId === 'string' && productId);
  return isName ? { sku: String(productId) } : {};
}
