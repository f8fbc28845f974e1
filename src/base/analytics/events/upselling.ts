/*
 * Defines the same three steps, seen, closed and continued to checkout, for two places that offer
 * products. The event names are shared, so the page fields tell the places apart: constants for
 * the cart, values of the product for its page.
 */
import { GA_LOG_EVENT_PRODUCT } from '@/base/analytics/names/pharmacyEvents';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { defineEvent } from '../eventTable';

// Further products are offered on the way to the checkout, and after a product was added to the cart on its page.

const pellio_category = GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY;
const { PROCEED_TO_CHECKOUT_CLICK, UPSELLING_POPUP_DISMISSED, UPSELLING_POPUP_VIEWED } = GA_LOG_EVENT_PRODUCT;

const cartPage = { screen_name: 'my cart', page_type: 'cart page', pellio_category } as const;

export const analyticsCartOfferSeen = defineEvent(UPSELLING_POPUP_VIEWED, cartPage);
export const analyticsCartOfferClosed = defineEvent(UPSELLING_POPUP_DISMISSED, cartPage);
/**
 * Takes an object with `currency` and `total`; the amount is reported under another name.
 */
export const analyticsCartOfferCheckout = defineEvent(PROCEED_TO_CHECKOUT_CLICK, {
  ...cartPage,
  currency: { from: 'currency' },
  payment_amount: { from: 'total' },
  initiation_source: 'cart upselling popup',
});

/**
 * The product's name and SKU fill two fields each, once for the page and once for the product.
 */
const productPage = {
  screen_name: { from: 'product.name' },
  page_type: { from: 'pageType' },
  page_id: { from: 'product.sku' },
  pellio_category,
  type: { from: 'section' },
  product_sku: { from: 'product.sku' },
  product_name: { from: 'product.name' },
} as const;
/**
 * One order of arguments for the three events below, so callers can pass the same values to each.
 */
const argumentNames = ['product', 'pageType', 'section'] as const;

export const analyticsProductOfferSeen = defineEvent(UPSELLING_POPUP_VIEWED, productPage, { argumentNames });
export const analyticsProductOfferClosed = defineEvent(UPSELLING_POPUP_DISMISSED, productPage, {
  argumentNames,
});
/**
 * Unlike the checkout from the cart, this carries no amount or currency.
 */
export const analyticsProductOfferCheckout = defineEvent(PROCEED_TO_CHECKOUT_CLICK, productPage, {
  argumentNames,
});
