import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';

const flash = { flag: FLAGSMITH_FLAGS.AE_APP_FLASH, keys: [FLAG_KEYS.FLASH_ENABLED] };
const pom = { flag: FLAGSMITH_FLAGS.AE_APP_POM, keys: [FLAG_KEYS.POM_ENABLED] };
const guests = { flag: FLAGSMITH_FLAGS.AE_APP_COMMON, keys: [FLAG_KEYS.GUEST_CHECKOUT_ENABLED] };

/** Whether the pharmacy delivers within the hour. */
export const useFlashEnabled = () => !!useEndFlagObject(flash);
/** Whether the pharmacy sells medicines on prescription (POM, "prescription-only medicine"). */
export const usePomEnabled = () => !!useEndFlagObject(pom);
/** Whether guests can open the checkout. */
export const useGuestCheckout = () => !!useEndFlagObject(guests);
