import { formatAmount } from '../formatAmount.ts';
import type { LocalizedText } from '../refusals.ts';
import type { Call, VisitorCall } from '../routers.ts';
import { orders } from '../seed/activities.ts';
import { friends, MAX_FRIENDS, rewards } from '../seed/loyalty.ts';
import { isActive } from './orderState.ts';
import { currencyOf } from './records.ts';

const DAY = 24 * 60 * 60_000;
/** How long a reward can be used. */
const REWARD_VALID_MS = 90 * DAY;
const PENDING = 'PENDING';
const SUCCESSFUL = 'SUCCESSFUL';

type Context = Pick<Call, 'state' | 'now'>;
const activeOrders = ({ state, now }: Context) =>
  state.placedOrders.filter(order => isActive(state, order, now));

interface Friend {
  name: string;
  mobile: string;
  status: string;
  /** The code of the reward for the friend's first order. It stays the same when more friends follow. */
  couponCode?: string;
  expiryDate?: string;
}

/** The friends who have used a code, in this order. */
function getFriends(call: Context, code = ''): Friend[] {
  const { state, now } = call;
  const seedFriends = (friends[code] ?? []).map(({ days, ...friend }) => ({
    ...friend,
    since: now - days * DAY,
  }));
  const newFriends = state.referredBy
    .filter(referral => code && referral.code === code)
    .map(({ userId: id }) => {
      const { name, telecom } = state.patients[id] ?? {};
      const firstOrder = activeOrders(call).find(({ patientId }) => patientId === id);
      return {
        name: name?.[0]?.text ?? '',
        mobile: telecom?.find(({ system }) => system === 'phone')?.value ?? '',
        status: firstOrder ? SUCCESSFUL : PENDING,
        since: firstOrder?.placedAt ?? now,
      };
    });
  return [...seedFriends, ...newFriends].map(({ since, ...friend }, index) => {
    if (friend.status === PENDING) return friend;
    const expiresAt = since + REWARD_VALID_MS;
    return {
      ...friend,
      status: friend.status === SUCCESSFUL && expiresAt < now ? 'EXPIRED' : friend.status,
      couponCode: `${code}-${index + 1}`,
      expiryDate: new Date(expiresAt).toISOString(),
    };
  });
}

/** The friends as the inviter sees them, the newest first. A reward is redeemed when an order uses it. */
export function getInvitedFriends(call: Context, code?: string) {
  const invitedFriends = getFriends(call, code).map(friend => {
    const isUsed = activeOrders(call).some(({ coupon }) => coupon && coupon.code === friend.couponCode);
    return isUsed ? { ...friend, status: 'REDEEMED' } : friend;
  });
  const seedCount = friends[code ?? '']?.length ?? 0;
  return [...invitedFriends.slice(seedCount).toReversed(), ...invitedFriends.slice(0, seedCount)];
}

export const isCodeUsedUp = (call: Context, code: string) => getFriends(call, code).length >= MAX_FRIENDS;

/** The friend's code that a patient has used. */
const usedCodeOf = ({ state }: Context, patientId = '') =>
  state.referredBy.find(({ userId }) => userId === patientId)?.code;

const isFriendsCode = ({ state }: Context, code: string) => Object.values(state.referralCodes).includes(code);

/** Why a friend's code can't be used, in general or by this person. */
export function getFriendCodeFault(
  call: VisitorCall,
  code: string,
  cartId: string,
): LocalizedText | undefined {
  const { state, account } = call;
  const id = account?.patientId ?? '';
  const usedCode = usedCodeOf(call, id);
  const otherOrders = [...orders, ...activeOrders(call).filter(order => order.cartId !== cartId)];
  if (!isFriendsCode(call, code)) return { en: 'There is no such code.', ar: 'هذا الرمز غير موجود.' };
  if (state.referralCodes[id] === code) return { en: 'This is your own code.', ar: 'هذا رمزك أنت.' };
  if (otherOrders.some(({ patientId }) => patientId === id))
    return { en: 'This code is for a first order.', ar: 'هذا الرمز للطلب الأول فقط.' };
  if (usedCode ? usedCode !== code : isCodeUsedUp(call, code))
    return { en: 'This code can’t be used any more.', ar: 'لم يعد هذا الرمز صالحًا.' };
  return undefined;
}

const rewardsOf = (call: VisitorCall) =>
  getFriends(call, call.state.referralCodes[call.account?.patientId ?? '']).filter(
    ({ status }) => status === SUCCESSFUL,
  );

/** An invitation as a coupon: the friend uses the code itself, the inviter gets a code for each reward. */
export function invitationCoupon(call: VisitorCall, code: string, cartId: string) {
  const isFriendsOwnCode = isFriendsCode(call, code);
  if (!isFriendsOwnCode && !rewardsOf(call).some(({ couponCode }) => couponCode === code)) return undefined;
  const amount = isFriendsOwnCode ? rewards.referredAmount : rewards.referrerAmount;
  const { en, ar } = formatAmount(amount, currencyOf(call));
  return {
    code,
    amount,
    from: amount,
    isReferral: true,
    description: isFriendsOwnCode
      ? { en: `${en} off your first order`, ar: `خصم ${ar} على طلبك الأول` }
      : { en: `${en} off, because a friend has come`, ar: `خصم ${ar} عن دعوة صديق` },
    fault: isFriendsOwnCode ? getFriendCodeFault(call, code, cartId) : undefined,
  };
}

/** The codes that are known to be usable by this person: the one from a friend, and those of rewards. */
export const invitationCodes = (call: VisitorCall) => [
  ...[usedCodeOf(call, call.account?.patientId)].filter(code => code && isFriendsCode(call, code)),
  ...rewardsOf(call).map(({ couponCode }) => couponCode),
];

/** Stores the friend's code that was used for an order. Only the first one counts; it is returned. */
export function saveFriendsCode(call: Context, userId: string, code = '') {
  if (isFriendsCode(call, code) && !usedCodeOf(call, userId)) call.state.referredBy.push({ userId, code });
  return usedCodeOf(call, userId);
}
