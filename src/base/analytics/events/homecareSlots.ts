/*
 * Reports what the user does with appointment slots in homecare: choosing one, continuing without
 * one and asking for more. The payloads are built from fixed texts, and only the selection adds
 * values from its caller. Names in `argumentNames` follow the order of the call, so the date
 * precedes the slot although the table lists them the other way round.
 */
import { GA_LOG_EVENT_CHECKOUT } from '@/base/analytics/names/pharmacyEvents';
import { defineEvent } from '../eventTable';

const homecare = { text: 'GAHomecare.purchaseType' } as const;
const cartPage = { text: 'GAHomecare.screenName' } as const;

/** The third argument is the slot's label, which isn't reported. */
export const analyticsSlotSelection = defineEvent(
  GA_LOG_EVENT_CHECKOUT.SLOT_SELECTION,
  {
    screen_name: cartPage,
    page_type: cartPage,
    appointment_slot: { from: 'slot' },
    appointment_date: { from: 'date' },
    purchase_type: homecare,
    product_type: homecare,
  },
  { argumentNames: ['date', 'slot', 'label'] },
);

/** The user continues without a slot. The argument `step` isn't reported. */
export const analyticsSlotSelectionError = defineEvent(
  GA_LOG_EVENT_CHECKOUT.SLOT_SELECTION_ERROR,
  {
    error: { text: 'GAHomecare.timeAndDateNotSelected' },
    screen_name: cartPage,
    page_type: cartPage,
    purchase_type: homecare,
  },
  { argumentNames: ['step'] },
);

/**
 * Each field is fixed, so no argument names are needed.
 */
export const analyticsViewMoreSlots = defineEvent(GA_LOG_EVENT_CHECKOUT.VIEW_MORE_SLOTS, {
  Screen_name: cartPage,
  purchase_type: homecare,
  product_type: homecare,
  page_type: cartPage,
});
