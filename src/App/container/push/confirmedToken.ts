import { createFieldSlice } from '@/App/store/fields';

/** Which push token the server has confirmed, and for whom. The end of a session takes the phone off its list. */
const slice = createFieldSlice(['pushRegistration'], {
  confirmed: {
    initial: '',
    sets: { setConfirmedPushToken: 'SET_CONFIRMED_PUSH_TOKEN' },
    owner: 'account',
  },
});

export const pushRegistrationPart = slice.part;
export const { setConfirmedPushToken } = slice.creators;

declare module '@/App/store/state' {
  interface RootState {
    pushRegistration: typeof slice.initial;
  }
}
