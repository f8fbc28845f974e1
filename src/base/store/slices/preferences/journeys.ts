/*
 * Describes the fields that remember where a user was heading, each with its initial value and the
 * action types that set it. Most start as an empty record, but `healthProfilePage` and
 * `guestCheckoutRedirectionPage` start as undefined, so code that reads them must expect both
 * forms.
 */
import type { Field } from '../../fields';

/**
 * Members that a journey doesn't declare are allowed but unknown, so readers have to narrow them
 * before use.
 */
type Fields = Record<string, unknown>;

/** Where the user continues after signing in: a page, and the data that the page needs then. */
interface SavedJourney extends Fields {
  /**
   * Optional because the initial `{}` has no page: the presence of the record alone doesn't prove
   * that a journey was saved.
   */
  page?: string;
}

/** Journeys that the user continues after signing in, or after a detour. */
export const journeyFields = {
  preLoginCache: { initial: {} as SavedJourney, sets: { setPreLoginCache: 'SET_PRE_LOGIN_CACHE' } },
  myCartRedirectionPage: {
    initial: {} as SavedJourney,
    sets: { setEpharmacyMyCartRedirection: 'SET_MY_CART_REDIRECTION_PAGE' },
  },
  uploadErx: {
    initial: {} as SavedJourney & { isFromUploadHomecare?: boolean },
    sets: { setPrescriptionErxRedirection: 'SET_PRESCRIPTIONERX' },
  },
  wishlistRedirection: {
    initial: {} as SavedJourney & { sku?: string; isInCart?: boolean; quantity?: number },
    sets: { setWhislistRedirection: 'SET_WHISHLIST_REDIRECTION' },
  },
  careviaRedirectionPage: {
    initial: {} as SavedJourney & {
      /**
       * Each level can be absent, so reading `selectedOption` needs a check at every step.
       */
      payload?: Fields & { payloadWithFilledValues?: { selectedOption?: string } };
    },
    sets: { setPackageCheckoutRedirection: 'SET_PACKAGE_CHECKOUT_REDIRECTION_PAGE' },
  },
  healthProfilePage: {
    initial: undefined as SavedJourney | undefined,
    sets: { setHealhProfileRedirection: 'SET_HEALTH_PROFILE_REDIRECTION_PAGE' },
  },
  appointmentRedirectionPage: { initial: {} as SavedJourney, on: ['SET_HC_APPOINTMENTS_REDIRECTION_PAGE'] },
  guestCheckoutRedirectionPage: {
    initial: undefined as SavedJourney | undefined,
    on: ['SET_GUEST_CHECKOUT_REDIRECTION_PAGE'],
  },
} satisfies Record<string, Field>;
