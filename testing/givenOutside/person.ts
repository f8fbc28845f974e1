import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { advanceClock } from '../clock';
import { press } from '../person';
import { openNow } from '../routes';
import type { GivenOutside } from './case';
import { openFrom } from './openFrom';

const setSearchParamToBlank = jest.fn();
const setFocus = jest.fn();
const MOBILE = '+971-507654321';

export const person: readonly GivenOutside[] = [
  {
    route: 'MyDoctor',
    given: () => openFrom({ isFromQuickLink: true }),
    seen: 'My doctors',
    async next() {
      await press('Back');
      expect(openNow()).toEqual(['TabBar']);
    },
  },
  {
    route: 'AddNewInsurance',
    given: () =>
      openFrom({ type: 'new', screenName: 'add insurance', pageType: 'profile page', selectedProfile: null }),
    seen: 'I agree to the consent form',
    async next() {
      await press('Insurance card', 'radio');
      await press(/^Insurance company/);
      await press('Wafa Medical', 'radio');
      await advanceClock(1000);
      await fireEvent.changeText(screen.getByLabelText('Insurance card number'), '55-123');
      await press(/^Expiry date/);
      await press('Done');
      await advanceClock(1000);
      await press('I agree to the consent form', 'checkbox');
      await press('Add insurance');
      await press('See insurance cards');
      expect(openNow()).toEqual(['TabBar', 'ContactUs']);
    },
  },
  {
    route: 'EditOtpScreen',
    given: ({ state }) =>
      openFrom({
        mobileNumber: MOBILE,
        requestBody: structuredClone(state.patients['9715010000000']),
        isEdit: true,
        title: 'My profile',
        isPrimaryUser: true,
      }),
    seen: MOBILE,
    async next({ state }) {
      await waitFor(() => expect(state.outbox[0]!.to).toBe(MOBILE));
      await fireEvent.changeText(screen.getByLabelText('One-time code, 6 digits'), state.outbox[0]!.code!);
      await waitFor(() => expect(openNow()).toEqual(['TabBar', 'ProfileDetails']));
    },
  },
  {
    route: 'TeleSearchView',
    given: () => ({ searchKey: 'heart', setSearchParamToBlank, setFocus }),
    seen: /heart/i,
    async next() {
      await press('heart');
      expect(openNow()).toContain('GlobalSearchView');
      expect(setFocus).toHaveBeenCalledTimes(1);
      await act(() => navigationRef.goBack());
      await press('Clear the search');
      expect(setSearchParamToBlank).toHaveBeenCalledTimes(1);
    },
  },
];
