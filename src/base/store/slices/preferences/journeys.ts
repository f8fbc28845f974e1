import type { Field } from '../../fields';

type Fields = Record<string, unknown>;

/** Something left for the sign-in: the page to go back to, and what it needs then. */
interface Left extends Fields {
  page?: string;
}

/** What somebody goes on with after the sign-in, or after a way round. */
export const journeyFields = {
  preLoginCache: { initial: {} as Left, sets: { setPreLoginCache: 'SET_PRE_LOGIN_CACHE' } },
  myCartRedirectionPage: {
    initial: {} as Left,
    sets: { setEpharmacyMyCartRedirection: 'SET_MY_CART_REDIRECTION_PAGE' },
  },
  uploadErx: {
    initial: {} as Left & { isFromUploadHomecare?: boolean },
    sets: { setPrescriptionErxRedirection: 'SET_PRESCRIPTIONERX' },
  },
  wishlistRedirection: {
    initial: {} as Left & { sku?: string; isInCart?: boolean; quantity?: number },
    sets: { setWhislistRedirection: 'SET_WHISHLIST_REDIRECTION' },
  },
  careviaRedirectionPage: {
    initial: {} as Left & { payload?: Fields & { payloadWithFilledValues?: { selectedOption?: string } } },
    sets: { setPackageCheckoutRedirection: 'SET_PACKAGE_CHECKOUT_REDIRECTION_PAGE' },
  },
  healthProfilePage: {
    initial: undefined as Left | undefined,
    sets: { setHealhProfileRedirection: 'SET_HEALTH_PROFILE_REDIRECTION_PAGE' },
  },
  appointmentRedirectionPage: { initial: {} as Left, on: ['SET_HC_APPOINTMENTS_REDIRECTION_PAGE'] },
  guestCheckoutRedirectionPage: {
    initial: undefined as Left | undefined,
    on: ['SET_GUEST_CHECKOUT_REDIRECTION_PAGE'],
  },
} satisfies Record<string, Field>;
