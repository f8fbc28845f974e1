import { amountCalled } from '../counted.ts';
import type { Call, VisitorCall } from '../doors.ts';
import type { Words } from '../refusals.ts';
import { orders } from '../seed/activities.ts';
import { friends, MOST_FRIENDS, rewards } from '../seed/loyalty.ts';
import { isAlive } from './orderState.ts';
import { currencyOf } from './records.ts';

const DAY = 24 * 60 * 60_000;
/** A reward can be used for so long. */
const VALID = 90 * DAY;
const PENDING = 'PENDING';
const SUCCESSFUL = 'SUCCESSFUL';

type Known = Pick<Call, 'state' | 'now'>;
const standing = ({ state, now }: Known) => state.placedOrders.filter(order => isAlive(state, order, now));

interface Friend {
  name: string;
  mobile: string;
  status: string;
  /** The code of the reward that comes with the friend's first order. It stays the same, whoever comes later. */
  couponCode?: string;
  expiryDate?: string;
}

/** The friends who have come with a code, in their order. */
function friendsWith(call: Known, code = ''): Friend[] {
  const { state, now } = call;
  const before = (friends[code] ?? []).map(({ days, ...friend }) => ({ ...friend, since: now - days * DAY }));
  const lately = state.referredBy
    .filter(used => code && used.code === code)
    .map(({ userId: id }) => {
      const { name, telecom } = state.patients[id] ?? {};
      const first = standing(call).find(({ patientId }) => patientId === id);
      return {
        name: name?.[0]?.text ?? '',
        mobile: telecom?.find(({ system }) => system === 'phone')?.value ?? '',
        status: first ? SUCCESSFUL : PENDING,
        since: first?.placedAt ?? now,
      };
    });
  return [...before, ...lately].map(({ since, ...friend }, index) => {
    if (friend.status === PENDING) return friend;
    const end = since + VALID;
    return {
      ...friend,
      status: friend.status === SUCCESSFUL && end < now ? 'EXPIRED' : friend.status,
      couponCode: `${code}-${index + 1}`,
      expiryDate: new Date(end).toISOString(),
    };
  });
}

/** The friends as the inviter sees them, the last first. A reward is used once an order has taken it. */
export function friendsInvitedWith(call: Known, code?: string) {
  const all = friendsWith(call, code).map(friend => {
    const isUsed = standing(call).some(({ coupon }) => coupon && coupon.code === friend.couponCode);
    return isUsed ? { ...friend, status: 'REDEEMED' } : friend;
  });
  const before = friends[code ?? '']?.length ?? 0;
  return [...all.slice(before).toReversed(), ...all.slice(0, before)];
}

export const isFull = (call: Known, code: string) => friendsWith(call, code).length >= MOST_FRIENDS;

/** The friend's code that somebody has used. */
const codeOf = ({ state }: Known, patientId = '') =>
  state.referredBy.find(({ userId }) => userId === patientId)?.code;

const isFriendsCode = ({ state }: Known, code: string) => Object.values(state.referralCodes).includes(code);

/** Why a friend's code can't be used, by anybody or by this person. */
export function friendFault(call: VisitorCall, code: string, cartId: string): Words | undefined {
  const { state, account } = call;
  const id = account?.patientId ?? '';
  const used = codeOf(call, id);
  const others = [...orders, ...standing(call).filter(order => order.cartId !== cartId)];
  if (!isFriendsCode(call, code)) return { en: 'There is no such code.', ar: 'هذا الرمز غير موجود.' };
  if (state.referralCodes[id] === code) return { en: 'This is your own code.', ar: 'هذا رمزك أنت.' };
  if (others.some(({ patientId }) => patientId === id))
    return { en: 'This code is for a first order.', ar: 'هذا الرمز للطلب الأول فقط.' };
  if (used ? used !== code : isFull(call, code))
    return { en: 'This code can’t be used any more.', ar: 'لم يعد هذا الرمز صالحًا.' };
  return undefined;
}

const rewardsOf = (call: VisitorCall) =>
  friendsWith(call, call.state.referralCodes[call.account?.patientId ?? '']).filter(
    ({ status }) => status === SUCCESSFUL,
  );

/** An invitation as a coupon: the code itself for the friend, each reward for the inviter. */
export function invitationCoupon(call: VisitorCall, code: string, cartId: string) {
  const isFriends = isFriendsCode(call, code);
  if (!isFriends && !rewardsOf(call).some(({ couponCode }) => couponCode === code)) return undefined;
  const amount = isFriends ? rewards.referredAmount : rewards.referrerAmount;
  const { en, ar } = amountCalled(amount, currencyOf(call));
  return {
    code,
    amount,
    from: amount,
    isReferral: true,
    description: isFriends
      ? { en: `${en} off your first order`, ar: `خصم ${ar} على طلبك الأول` }
      : { en: `${en} off, because a friend has come`, ar: `خصم ${ar} عن دعوة صديق` },
    fault: isFriends ? friendFault(call, code, cartId) : undefined,
  };
}

/** The codes that somebody can use, as far as the service knows: that of a friend, and those of rewards. */
export const invitationCodes = (call: VisitorCall) => [
  ...[codeOf(call, call.account?.patientId)].filter(code => code && isFriendsCode(call, code)),
  ...rewardsOf(call).map(({ couponCode }) => couponCode),
];

/** Remembers the friend's code with which somebody has ordered. Only the first one counts, and is returned. */
export function rememberFriendsCode(call: Known, userId: string, code = '') {
  if (isFriendsCode(call, code) && !codeOf(call, userId)) call.state.referredBy.push({ userId, code });
  return codeOf(call, userId);
}
