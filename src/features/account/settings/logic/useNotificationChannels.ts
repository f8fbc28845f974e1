import { useSelector } from 'react-redux';
import { isEmpty } from '@/base/helpers/json';
import { signedInAccount } from '@/base/store/patient';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { useSwitches } from '@/server/network/useSwitches';
import {
  getNotificationSettings,
  updateNotificationSettings,
  type NotificationChannels,
} from '../../data/notificationSettings';

export type Channel = keyof NotificationChannels;
/**
 * The server can also have a flag for push messages. The app only reports this flag: the phone's permission decides.
 */
type Flags = NotificationChannels & { isPush: boolean };

/** The state of the switches until the server has answered. */
const initialFlags: Flags = { isSMS: true, isEmail: true, isInApp: true, isPush: false };

const userType = 'PATIENT';

const parseFlags = (data: { [Name in keyof Flags]?: boolean | null } = {}): Flags => ({
  isSMS: !!data.isSMS,
  isEmail: !!data.isEmail,
  isInApp: !!data.isInApp,
  isPush: !!data.isPush,
});

async function readSettings(userId: string) {
  const { data } = await sendRequest(getNotificationSettings, { params: { userId, params: { userType } } });
  return parseFlags(data);
}

async function updateSettings(userId: string, flags: Flags) {
  const { isInApp, isEmail, isSMS } = flags;
  const { data } = await sendRequest(updateNotificationSettings, {
    params: { userId, params: { userType, isInApp, isEmail, isSMS } },
  });
  // The answer may be empty.
  return isEmpty(data) ? flags : parseFlags(data);
}

/**
 * The switches for notifications by SMS, by e-mail and in the app. A switch changes immediately and is saved in the
 * background.
 */
export function useNotificationChannels() {
  const { userId } = useSelector(signedInAccount);
  const settingsQuery = useQuery(userId || null, readSettings);
  const flags = settingsQuery.data ?? initialFlags;
  const { getPendingValue, setSwitch } = useSwitches(async (channel: Channel, isOn) => {
    // A request contains all flags, and another phone may have changed some of them.
    const currentFlags = await readSettings(userId);
    settingsQuery.setData(await updateSettings(userId, { ...currentFlags, [channel]: isOn }));
  });
  const isOn = (channel: Channel) => getPendingValue(channel) ?? flags[channel];
  return {
    isOn,
    toggleSwitch: (channel: Channel) => setSwitch(channel, !isOn(channel)),
    isPushWanted: flags.isPush,
  };
}
