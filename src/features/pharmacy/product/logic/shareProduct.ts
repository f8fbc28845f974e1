/*
 * Builds the web address of a product's page, offers it in the device's share dialog together with
 * a translated text, and reports the sharing afterwards.
 */
import { createEvent } from '@/base/analytics/events';
import { GA_LOG_EVENT_PRODUCT } from '@/base/analytics/names/pharmacyEvents';
import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { getLocalizedText } from '@/base/texts/text';
import { shareText } from '@/components/status/shareText';
import type { PharmacyProduct } from '../../data/types';
import type { AnalyticsContext } from '../../shared/analyticsContext';

/** Opens the device's share dialog with the URL of a product's page. */
export async function shareProduct(
  { sku, name, price, currency }: PharmacyProduct,
  { page }: AnalyticsContext,
) {
  // The sku is encoded because a character such as "/" would change the path. No slash is inserted
  // after the base address, so it has to end with one.
  const url = `${DYNAMIC_WEBSITE_URL()}online-pharmacy/p/${encodeURIComponent(sku)}`;
  // Without a truthy result from the dialog the function ends here, and no event is created.
  if (!(await shareText(`${getLocalizedText('ProductPage.share', { name })}\n${url}`))) return;
  createEvent(GA_LOG_EVENT_PRODUCT.SHARE_PRODUCT_DETAILS, {
    page_type: page.page_type,
    page_id: sku,
    referrer_page: page.referrer_page,
    screen_name: name,
    product_name: name,
    product_sku: sku,
    price,
    currency,
  });
}
