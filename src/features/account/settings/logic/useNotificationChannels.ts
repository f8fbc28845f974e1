import { useRef } from 'react';
import { useSelector } from 'react-redux';
import { useQuery } from '@/server/network/useQuery';
import { useSwitches } from '@/server/network/useSwitches';
import { sendRequest } from '@/server/network/wrapper';
import { signedInAccount } from '@/base/store/patient';
import {
  getNotificationSettings,
  updateNotificationSettings,
  type NotificationChannels,
} from '../../data/notificationSettings';

export type Channel = keyof NotificationChannels;
/** The server may also hold a flag for pushes. It's only reported: the phone's permission decides. */
type Flags = NotificationChannels & { isPush: boolean };

/** What the switches show until the server's flags are here. */
const atStart: Flags = { isSMS: true, isEmail: true, isInApp: true, isPush: false };

const userType = 'PATIENT';

interface Answer {
  status: number;
  data?: { [Name in keyof Flags]?: boolean | null };
}

function flagsIn({ status, data }: Answer): Flags {
  if (status !== 200) throw { errorCode: status };
  return { isSMS: !!data?.isSMS, isEmail: !!data?.isEmail, isInApp: !!data?.isInApp, isPush: !!data?.isPush };
}

const readSettings = async (userId: string) =>
  flagsIn(await sendRequest(getNotificationSettings, { params: { userId, params: { userType } } }));

const updateSettings = async (userId: string, { isInApp, isEmail, isSMS }: Flags) =>
  flagsIn(
    await sendRequest(updateNotificationSettings, {
      params: { userId, params: { userType, isInApp, isEmail, isSMS } },
    }),
  );

/** The ways by which the server may reach somebody. A switched one shows at once and is saved behind it. */
export function useNotificationChannels() {
  const { userId } = useSelector(signedInAccount);
  const read = useQuery(userId || null, readSettings);
  const flags = read.data ?? atStart;
  /** What the latest change has confirmed: each changes its own flag in that. */
  const confirmed = useRef<Flags>(undefined);
  const { getPendingValue, setSwitch } = useSwitches(async (channel: Channel, isOn) => {
    const known = confirmed.current ?? read.data ?? (await readSettings(userId));
    confirmed.current = await updateSettings(userId, { ...known, [channel]: isOn });
    read.setData(confirmed.current);
  });
  const isOn = (channel: Channel) => getPendingValue(channel) ?? flags[channel];
  return {
    isOn,
    toggleSwitch: (channel: Channel) => setSwitch(channel, !isOn(channel)),
    isPushWanted: flags.isPush,
  };
}
