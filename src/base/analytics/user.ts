import { GA_OPTION } from '@/base/analytics/names/eventValues';
import { GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { GA_LOGIN } from '@/base/analytics/names/loginEvents';
import { userArea, userZoneValueSendToAnalytics } from '@/base/helpers/zones';
import { marketing } from '@/platform/analytics/marketing';
import { sessionRecording } from '@/platform/analytics/sessionRecording';
import { Analytics } from './appAnalytics';
import { createEvent } from './events';
import { withPositionalArguments } from './eventTable';
import { catchAndLog } from './guard';

/** Tells app analytics who the user is and where they shop. Without a `userId` they are a guest, whose id is " ". */
export function setUserProprtyFunc(user?: { userId?: string | null; selectedCountry?: string | null }) {
  void catchAndLog(() => {
    const area = userArea();
    const zone = userZoneValueSendToAnalytics();
    const { setUserId, setUserProperty } = Analytics;
    if (user?.userId) {
      void setUserId(user.userId);
      void setUserProperty(GA_VELMO_HOME.CUSTOMER_ID, user.userId);
      void setUserProperty(GA_VELMO_HOME.USER_STATE, GA_VELMO_HOME.USER_TYPE_LOGGEDIN);
    } else {
      void setUserProperty(GA_VELMO_HOME.USER_STATE, GA_VELMO_HOME.USER_TYPE_GUEST);
      void setUserId(' ');
      void setUserProperty(GA_VELMO_HOME.CUSTOMER_ID, ' ');
    }
    if (user?.selectedCountry)
      void setUserProperty(
        GA_VELMO_HOME.USER_SELECTED_COUNTRY,
        GA_OPTION[user.selectedCountry.toUpperCase()],
      );
    void setUserProperty(GA_VELMO_HOME.USER_AREA, area);
    void setUserProperty(GA_VELMO_HOME.USER_PHARMACY_ZONE, zone);
  });
}

type Identity = Partial<Record<'userId' | 'name' | 'email' | 'telephone' | 'type', string>>;

/** Tells session recording who the user is, unless a part of the identity is missing. */
export function setUserIdentifier({ userId, name, email, telephone, type }: Identity) {
  if (!userId || !name || !email || !telephone || !type) return;
  void catchAndLog(() => {
    sessionRecording.setIdentifier(userId);
    sessionRecording.setName(name);
    sessionRecording.setEmail(email);
    sessionRecording.setUserProperty('telephone', telephone);
    sessionRecording.setUserProperty('type', type);
  });
}

const setAttributes = (attributes: Record<string, unknown>) => {
  for (const [name, value] of Object.entries(attributes)) marketing.setUserAttribute(name, value);
};

interface Person {
  userId: string;
  age?: number | string;
  gender?: string;
  nationality?: string;
  countryCode: string;
}

export const setMoeUserAttributes = withPositionalArguments(
  ['userId', 'age', 'gender', 'nationality', 'countryCode'],
  ({ userId, age, gender, nationality, countryCode }: Person) =>
    void catchAndLog(() => {
      marketing.setUserUniqueID(userId);
      marketing.setUserGender(gender ?? '');
      setAttributes({ age, user_id: userId, nationality, selected_country: GA_OPTION[countryCode] });
    }),
);

/** A user is no longer signed in, although they haven't signed out. */
export const analyticsAppDataReset = (userId: string) =>
  void createEvent(GA_LOGIN.APP_DATA_RESET, { userId });
