import { CommonActions } from '@react-navigation/native';
import { sendRequest } from '@/server/network/wrapper';
import { navigationRef } from '@/base/navigation/ref';
import { noScreenCallback } from '@/base/navigation/useScreenCallback';
import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import type { LoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators, type UserPreferences } from '@/base/store/slices/userPreferences';
import { getFirstTimeAcess } from '@/server/network/featureCommands';
import { guestNavigationHandler } from './guestNavigation';
import type { ProfileEntry } from './profileEntry';
import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';

export interface Login {
  user: LoggedInUser;
  /** All profiles of the account, as the patient service lists them. */
  profiles: ProfileEntry[];
  /** The account holder's profile has to be completed before something can be booked with it. */
  isIncomplete: boolean;
}

/** Something that a guest had to leave for the sign-in. */
export interface Journey {
  isPending: () => boolean;
  /** Leads back into it, once: afterwards it is no longer pending. Where it opens nothing, one stays where one was. */
  resume: (login: Login) => unknown;
}

const preferences = (): UserPreferences => store.getState().userReducer;
/** A page that is still open keeps its other parameters: the one before it may wait for an answer. */
const openScreen = (name: string, params: object) =>
  navigationRef.dispatch(CommonActions.navigate(name, params, { merge: true }));

let openGuestLink: ((link: object) => void) | undefined;

/** The router of links says here how it opens one after a sign-in. */
export const setGuestLinkOpener = (open: (link: object) => void) => void (openGuestLink = open);

const guestLink: Journey = {
  isPending: () => {
    const link = UserManager.getInstance().getGuestDeeplinkData();
    return Boolean(link && !link.hasNavigated);
  },
  resume() {
    const manager = UserManager.getInstance();
    const link = manager.getGuestDeeplinkData()!;
    manager.setGuestDeeplinkData({ hasNavigated: true });
    openGuestLink?.(link);
  },
};

const pageOfAccount: Journey = {
  isPending: () => Boolean(preferences().preLoginCache.page),
  resume() {
    const left = preferences().preLoginCache;
    store.dispatch(userPreferencesCreators.setPreLoginCache({}));
    guestNavigationHandler(left.page ?? '', navigationRef, left);
  },
};

const packageCheckout: Journey = {
  isPending: () => preferences().careviaRedirectionPage.page === 'CareviaPackageCheckout',
  resume({ isIncomplete, user }) {
    const { payload } = preferences().careviaRedirectionPage;
    store.dispatch(userPreferencesCreators.setPackageCheckoutRedirection({}));
    // If the checkout is still open, this leads back to it.
    openScreen('PackagesCheckoutScreen', { ...payload });
    if (isIncomplete && payload?.payloadWithFilledValues?.selectedOption === 'clinic')
      openScreen('VelmoHealthProfile', {
        userId: user.userId,
        referrer_page: 'login_page',
        isFromBookAppointment: true,
        // Afterwards the checkout underneath is there again. It needs to be told nothing.
        refreshWhenCompletedProfile: noScreenCallback,
      });
  },
};

const healthProfile: Journey = {
  isPending: () => preferences().healthProfilePage?.page === 'healthProfileDashboard',
  async resume({ user: { userId } }) {
    store.dispatch(userPreferencesCreators.setHealhProfileRedirection({}));
    const { body } = await sendRequest(getFirstTimeAcess, {
      params: { userId },
      timeoutMs: SHORT_TIMEOUT_MS,
    });
    store.dispatch(userPreferencesCreators.setHealthProfile(body));
    if (body) navigationRef.navigate('HealthProfileDashboard');
    else navigationRef.navigate('HealthProfileLandingPage');
  },
};

const journeys: Journey[] = [guestLink, pageOfAccount, packageCheckout, healthProfile];

/** Features add at the start what their guests leave for the sign-in. The first that is pending goes on. */
export const addJourney = (journey: Journey) => void journeys.push(journey);

export const pendingJourney = () => journeys.find(({ isPending }) => isPending());
