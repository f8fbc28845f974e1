import { amountCalled } from '../counted.ts';
import type { PatientCall } from '../doors.ts';
import { currencyOf } from '../pharmacy/records.ts';
import type { Words } from '../refusals.ts';

/** Something that a patient hears of. */
export interface News {
  id: string;
  at: number;
  title: Words;
  message: Words;
  /** What it opens in the application. */
  link: string;
  /** The pharmacy marks its own. */
  serviceType?: 'epharmacy';
}

/** Something that was booked or bought, as it stands now. Amounts are in the market's currency. */
export interface Bought extends Pick<News, 'link' | 'serviceType'> {
  /** The number under which it is paid. */
  id: string;
  patientId: string;
  bookedAt: number;
  titles: { booked: Words; cancelled: Words };
  /** What it is, and where or when. */
  about: Words;
  isCancelled: boolean;
  /** It is booked though nobody has paid in the application. */
  standsUnpaid: boolean;
  paid: number;
  givenBack: { money: number; points: number };
}

/**
 * The notifications about something that was booked or bought: that it stands or was cancelled, and about its money.
 */
export function newsOf(call: PatientCall, bought: Bought): News[] {
  const { id, about, titles, paid, givenBack, bookedAt, link, serviceType } = bought;
  const { paidAt, calledOffAt } = call.state;
  const told = (amount: number, words: (money: Words) => Words) =>
    amount > 0 ? [words(amountCalled(amount, currencyOf(call)))] : [];
  const isPaid = told(paid, ({ en, ar }) => ({ en: `Paid: ${en}.`, ar: `المبلغ المدفوع: ${ar}.` }));
  // Of several refunds the last one is told, with the sum of them.
  const comesBack = [
    ...told(givenBack.money, ({ en, ar }) => ({
      en: `You get ${en} back in all, the way you paid. That can take a few days.`,
      ar: `سنعيد إليك ${ar} إجمالًا، بالطريقة نفسها التي دفعت بها. قد يستغرق ذلك بضعة أيام.`,
    })),
    ...told(givenBack.points, ({ en, ar }) => ({
      en: `Refunded as points: ${en}.`,
      ar: `أُعيد إليك على شكل نقاط: ${ar}.`,
    })),
  ];
  const news = (key: string, at: number | undefined, title: Words, money: readonly Words[]): News => ({
    id: `${id}-${key}`,
    at: at ?? bookedAt,
    title,
    message: {
      en: [`${about.en}.`, ...money.map(({ en }) => en)].join(' '),
      ar: [`${about.ar}.`, ...money.map(({ ar }) => ar)].join(' '),
    },
    link,
    serviceType,
  });
  // The id contains the amount, so that a further refund is a new notification.
  const off = (title: Words) =>
    news(`off-${givenBack.money + givenBack.points}`, calledOffAt[id], title, comesBack);

  // While something waits for its money it doesn't stand, so nothing is told of it, nor of its end.
  if (bought.isCancelled) return comesBack.length || bought.standsUnpaid ? [off(titles.cancelled)] : [];
  return [
    ...(isPaid.length ? [news('paid', paidAt[id], titles.booked, isPaid)] : []),
    ...(!isPaid.length && bought.standsUnpaid ? [news('booked', bookedAt, titles.booked, [])] : []),
    ...(comesBack.length ? [off({ en: 'Money back', ar: 'استرداد مبلغ' })] : []),
  ];
}
