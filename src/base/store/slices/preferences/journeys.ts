import type { Field } from '../../fields';

type Fields = Record<string, any>;

/** What somebody goes on with after the sign-in, or after a way round. */
export const journeyFields = {
  preLoginCache: { initial: {} as Fields, sets: { setPreLoginCache: 'SET_PRE_LOGIN_CACHE' } },
  myCartRedirectionPage: {
    initial: {} as Fields,
    sets: { setEpharmacyMyCartRedirection: 'SET_MY_CART_REDIRECTION_PAGE' },
  },
  uploadErx: { initial: {} as Fields, sets: { setPrescriptionErxRedirection: 'SET_PRESCRIPTIONERX' } },
  wishlistRedirection: {
    initial: {} as Fields,
    sets: { setWhislistRedirection: 'SET_WHISHLIST_REDIRECTION' },
  },
  careviaRedirectionPage: {
    initial: {} as Fields,
    sets: { setPackageCheckoutRedirection: 'SET_PACKAGE_CHECKOUT_REDIRECTION_PAGE' },
  },
  healthProfilePage: { sets: { setHealhProfileRedirection: 'SET_HEALTH_PROFILE_REDIRECTION_PAGE' } },
  appointmentRedirectionPage: { initial: {} as Fields, on: ['SET_HC_APPOINTMENTS_REDIRECTION_PAGE'] },
  guestCheckoutRedirectionPage: { on: ['SET_GUEST_CHECKOUT_REDIRECTION_PAGE'] },
} satisfies Record<string, Field>;
