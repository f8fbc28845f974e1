import { formatAmount } from '../formatAmount.ts';
import { currencyOf } from '../pharmacy/records.ts';
import type { LocalizedText } from '../refusals.ts';
import type { PatientCall } from '../routers.ts';

/** A notification for a patient. */
export interface PatientNotification {
  id: string;
  sentAt: number;
  title: LocalizedText;
  message: LocalizedText;
  /** The page of the app that the notification opens. */
  link: string;
  /** Only notifications from the pharmacy have this field. */
  serviceType?: 'epharmacy';
}

/** A booking or an order in its present state. Amounts are in the market's currency. */
export interface BoughtItem extends Pick<PatientNotification, 'link' | 'serviceType'> {
  /** The id with which the payments are stored. */
  id: string;
  patientId: string;
  bookedAt: number;
  titles: { booked: LocalizedText; cancelled: LocalizedText };
  /** The name of the item, and its place or time. */
  description: LocalizedText;
  isCancelled: boolean;
  /** Whether the booking or order is valid although nothing was paid in the app. */
  isValidUnpaid: boolean;
  paid: number;
  givenBack: { money: number; points: number };
}

/** The notifications about a booking or an order: its confirmation or cancellation, and its payments and refunds. */
export function getNotificationsFor(call: PatientCall, item: BoughtItem): PatientNotification[] {
  const { id, description, titles, paid, givenBack, bookedAt, link, serviceType } = item;
  const { paidAt, cancelledAt } = call.state;
  const describeAmount = (amount: number, toText: (money: LocalizedText) => LocalizedText) =>
    amount > 0 ? [toText(formatAmount(amount, currencyOf(call)))] : [];
  const paidTexts = describeAmount(paid, ({ en, ar }) => ({
    en: `Paid: ${en}.`,
    ar: `المبلغ المدفوع: ${ar}.`,
  }));
  // After several refunds, there is one notification with their sum.
  const refundTexts = [
    ...describeAmount(givenBack.money, ({ en, ar }) => ({
      en: `You get ${en} back in all, the way you paid. That can take a few days.`,
      ar: `سنعيد إليك ${ar} إجمالًا، بالطريقة نفسها التي دفعت بها. قد يستغرق ذلك بضعة أيام.`,
    })),
    ...describeAmount(givenBack.points, ({ en, ar }) => ({
      en: `Refunded as points: ${en}.`,
      ar: `أُعيد إليك على شكل نقاط: ${ar}.`,
    })),
  ];
  const toNotification = (
    key: string,
    time: number | undefined,
    title: LocalizedText,
    amountTexts: readonly LocalizedText[],
  ): PatientNotification => ({
    id: `${id}-${key}`,
    sentAt: time ?? bookedAt,
    title,
    message: {
      en: [`${description.en}.`, ...amountTexts.map(({ en }) => en)].join(' '),
      ar: [`${description.ar}.`, ...amountTexts.map(({ ar }) => ar)].join(' '),
    },
    link,
    serviceType,
  });
  // The id contains the amount, so that a further refund is a new notification.
  const toRefundNotification = (title: LocalizedText) =>
    toNotification(`off-${givenBack.money + givenBack.points}`, cancelledAt[id], title, refundTexts);

  // An item that still waits for its payment isn't confirmed, so there are no notifications about it or its cancellation.
  if (item.isCancelled)
    return refundTexts.length || item.isValidUnpaid ? [toRefundNotification(titles.cancelled)] : [];
  return [
    ...(paidTexts.length ? [toNotification('paid', paidAt[id], titles.booked, paidTexts)] : []),
    ...(!paidTexts.length && item.isValidUnpaid
      ? [toNotification('booked', bookedAt, titles.booked, [])]
      : []),
    ...(refundTexts.length ? [toRefundNotification({ en: 'Money back', ar: 'استرداد مبلغ' })] : []),
  ];
}
