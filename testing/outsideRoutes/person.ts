/*
 * Lists the cases in which an outside page opens a screen about the patient: doctors, insurance,
 * the profile's one-time code and a search. Three of them put "ContactUs" below the tested screen
 * through `openOutsidePage`, then compare the whole stack of open routes at the end. This shows
 * which screens are removed when the patient finishes or goes back. The search case passes mock
 * callbacks instead and checks when they are called.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { advanceClock } from '../clock';
import { openRouteNames } from '../routes';
import { press } from '../userActions';
import { openOutsidePage } from './openOutsidePage';
import type { OutsideRouteCase } from './routeCase';

const setSearchParamToBlank = jest.fn();
const setFocus = jest.fn();
/**
 * Serves as the parameter, as the text on the screen and as the recipient of the message, so all
 * three must keep exactly this notation.
 */
const MOBILE = '+971-507654321';

export const person: readonly OutsideRouteCase[] = [
  {
    route: 'MyDoctor',
    getParams: () => openOutsidePage({ isFromQuickLink: true }),
    expectedTexts: 'My doctors',
    async continueTest() {
      await press('Back');
      // One press closes both the doctors and the outside page, since only the tabs remain.
      expect(openRouteNames()).toEqual(['TabBar']);
    },
  },
  {
    route: 'AddNewInsurance',
    getParams: () =>
      openOutsidePage({
        type: 'new',
        screenName: 'add insurance',
        pageType: 'profile page',
        selectedProfile: null,
      }),
    expectedTexts: 'I agree to the consent form',
    async continueTest() {
      await press('Insurance card', 'radio');
      await press(/^Insurance company/);
      await press('Wafa Medical', 'radio');
      // Moves the test's clock on by a second after the choice, so that timers started by closing
      // the list have run before the next field is used.
      await advanceClock(1000);
      await fireEvent.changeText(screen.getByLabelText('Insurance card number'), '55-123');
      await press(/^Expiry date/);
      await press('Done');
      await advanceClock(1000);
      await press('I agree to the consent form', 'checkbox');
      await press('Add insurance');
      await press('See insurance cards');
      // The form and its confirmation are gone, but the outside page stays open, unlike in the
      // case above.
      expect(openRouteNames()).toEqual(['TabBar', 'ContactUs']);
    },
  },
  {
    route: 'EditOtpScreen',
    // The profile is cloned, so the screen gets its own copy and can't change the gateway's record
    // through the parameters.
    getParams: ({ state }) =>
      openOutsidePage({
        mobileNumber: MOBILE,
        requestBody: structuredClone(state.patients['9715010000000']),
        isEdit: true,
        title: 'My profile',
        isPrimaryUser: true,
      }),
    expectedTexts: MOBILE,
    async continueTest({ state }) {
      // While no message has been sent, `state.outbox[0]` is undefined and reading `to` throws.
      // `waitFor` catches this and tries again.
      await waitFor(() => expect(state.outbox[0]!.to).toBe(MOBILE));
      await fireEvent.changeText(screen.getByLabelText('One-time code, 6 digits'), state.outbox[0]!.code!);
      // After the code is accepted, the profile takes the place of both the code screen and the
      // outside page.
      await waitFor(() => expect(openRouteNames()).toEqual(['TabBar', 'ProfileDetails']));
    },
  },
  {
    route: 'TeleSearchView',
    getParams: () => ({ searchKey: 'heart', setSearchParamToBlank, setFocus }),
    expectedTexts: /heart/i,
    async continueTest() {
      await press('heart');
      expect(openRouteNames()).toContain('GlobalSearchView');
      expect(setFocus).toHaveBeenCalledTimes(1);
      // The result screen was opened on top of this one, so going back returns to the search
      // field, where it can be cleared.
      await act(() => navigationRef.goBack());
      await press('Clear the search');
      expect(setSearchParamToBlank).toHaveBeenCalledTimes(1);
    },
  },
];
