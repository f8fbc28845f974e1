import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import type { ApiError } from '@/server/network/send';
import { ask } from '@/server/network/wrapper';
import type { RootState } from '@/base/store/state';
import {
  getNotificationSettings,
  updateNotificationSettings,
  type NotificationChannels,
} from '../../data/notificationSettings';
import { errorToast } from '@/server/network/toasts';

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

const read = async (userId: string) =>
  flagsIn(await ask(getNotificationSettings, { params: { userId, params: { userType } } }));

const updateSettings = async (userId: string, { isInApp, isEmail, isSMS }: Flags) =>
  flagsIn(
    await ask(updateNotificationSettings, {
      params: { userId, params: { userType, isInApp, isEmail, isSMS } },
    }),
  );

/** The ways by which the server may reach somebody. A switched one shows at once and is saved behind it. */
export function useNotificationChannels() {
  const userId = useSelector((state: RootState) => state.userReducer.loggedInUser.userId);
  const [confirmed, setConfirmed] = useState<Flags>();
  const [wishes, setWishes] = useState<{ [Name in Channel]?: { isOn: boolean } }>({});
  const last = useRef<Promise<Flags | undefined>>(Promise.resolve(undefined));

  /** Sends one request after the other: each changes its own flag in what the one before it has confirmed. */
  function inTurn(send: (known?: Flags) => Promise<Flags>, onFailure?: (error: ApiError) => void) {
    last.current = last.current.then(async known => {
      try {
        const flags = await send(known);
        setConfirmed(flags);
        return flags;
      } catch (error) {
        onFailure?.(error as ApiError);
        return known;
      }
    });
    return last.current;
  }

  // Without an answer the first tap asks again.
  useEffect(() => {
    if (userId) void inTurn(() => read(userId));
  }, []);

  const isOn = (channel: Channel) => wishes[channel]?.isOn ?? (confirmed ?? atStart)[channel];

  function toggleSwitch(channel: Channel) {
    const wish = { isOn: !isOn(channel) };
    setWishes(now => ({ ...now, [channel]: wish }));
    void inTurn(
      async known => updateSettings(userId, { ...(known ?? (await read(userId))), [channel]: wish.isOn }),
      errorToast,
    ).then(() => setWishes(now => (now[channel] === wish ? { ...now, [channel]: undefined } : now)));
  }

  return { isOn, toggleSwitch, isPushWanted: (confirmed ?? atStart).isPush };
}
