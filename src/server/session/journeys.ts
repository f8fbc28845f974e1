import { CommonActions } from '@react-navigation/native';
import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { navigationRef } from '@/base/navigation/ref';
import { noScreenCallback } from '@/base/navigation/useScreenCallback';
import { UserManager } from '@/base/store/singletons/userManager';
import type { LoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators, type UserPreferences } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { getFirstTimeAcess } from '@/server/network/featureCommands';
import { sendRequest } from '@/server/network/sendRequest';
import { guestNavigationHandler } from './guestNavigation';
import type { ProfileEntry } from './profileEntry';

export interface LoginContext {
  user: LoggedInUser;
  /** All profiles of the account, in the order of the patient service. */
  profiles: ProfileEntry[];
  /** The account holder has to complete the profile before booking anything. */
  isIncomplete: boolean;
}

/** Something that a guest has started, and that continues after the sign-in, such as a checkout. */
export interface Journey {
  isPending: () => boolean;
  /**
   * Continues once; afterwards the journey is no longer pending. If it opens no screen, the user stays on the current
   * one.
   */
  resume: (login: LoginContext) => unknown;
}

const preferences = (): UserPreferences => store.getState().userReducer;
/**
 * If the screen is already open, it keeps its other parameters, which may contain the callback of the screen before.
 */
const openScreen = (name: string, params: object) =>
  navigationRef.dispatch(CommonActions.navigate(name, params, { merge: true }));

let openGuestLink: ((link: object) => void) | undefined;

/** Registers the function that opens a guest's link after the sign-in. */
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

const accountPage: Journey = {
  isPending: () => Boolean(preferences().preLoginCache.page),
  resume() {
    const cachedPage = preferences().preLoginCache;
    store.dispatch(userPreferencesCreators.setPreLoginCache({}));
    guestNavigationHandler(cachedPage.page ?? '', navigationRef, cachedPage);
  },
};

const packageCheckout: Journey = {
  isPending: () => preferences().careviaRedirectionPage.page === 'CareviaPackageCheckout',
  resume({ isIncomplete, user }) {
    const { payload } = preferences().careviaRedirectionPage;
    store.dispatch(userPreferencesCreators.setPackageCheckoutRedirection({}));
    // If the checkout is still open, this returns to it.
    openScreen('PackagesCheckoutScreen', { ...payload });
    if (isIncomplete && payload?.payloadWithFilledValues?.selectedOption === 'clinic')
      openScreen('VelmoHealthProfile', {
        userId: user.userId,
        referrer_page: 'login_page',
        isFromBookAppointment: true,
        // Afterwards the user returns to the checkout below, which needs no callback.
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

const journeys: Journey[] = [guestLink, accountPage, packageCheckout, healthProfile];

/** Registers another kind of journey, at the start of the app. After a sign-in the first pending one continues. */
export const addJourney = (journey: Journey) => void journeys.push(journey);

export const pendingJourney = () => journeys.find(({ isPending }) => isPending());
