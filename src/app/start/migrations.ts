import { isRecord } from '@/base/helpers/json';
import type { Migration } from '@/base/store/storedEntries';

interface VisitPayment {
  order: object;
  appointment: object;
  booking: object;
  method: string;
  card?: string;
  isUnderway: boolean;
}

/** A payment as former versions stored it. A migration must not change with today's `Payment`. */
interface FormerPayment {
  kind: string;
  thing: object;
  order: { reference: string };
  card?: string;
  method: string;
  begunAt: number;
}

interface FlaggedPayment extends FormerPayment {
  isNew?: boolean;
  isPaid?: boolean;
  isUndecided?: boolean;
  isUnderway?: boolean;
  isDone?: boolean;
  isAsking?: boolean;
}

function getPaymentState({ isNew, isPaid, isUndecided, isUnderway, isDone, isAsking }: FlaggedPayment) {
  if (isNew) return 'new';
  if (isPaid) return 'paid';
  if (isUndecided && !isUnderway) return 'atBank';
  if (isDone) return isUnderway ? 'reported' : 'atBank';
  if (isUnderway) return 'opened';
  return isAsking ? 'asking' : 'left';
}

/** The current names of the states and results of payments. Those that aren't listed have kept their names. */
const paymentNames: Record<string, string> = {
  owed: 'refundDue',
  reported: 'successReported',
  asking: 'awaitingConsent',
  unheard: 'ended',
  open: 'atBank',
  unseen: 'notFound',
  broken: 'pageFailed',
  dearer: 'priceChanged',
  lost: 'unpaidOrderGone',
  gone: 'paidOrderGone',
  returned: 'refunded',
};

/** A payment as stored before its fields, states and results got their current names. */
interface PaymentWithFormerNames {
  thing: object;
  order: object;
  state: string;
  wish?: string;
  instead?: object;
  end?: string;
}

const renamePaymentFields = ({
  thing,
  order,
  wish,
  instead,
  state,
  end,
  ...rest
}: PaymentWithFormerNames) => ({
  ...rest,
  order: thing,
  paymentOrder: order,
  state: paymentNames[state] ?? state,
  ...(wish && { requestFingerprint: wish }),
  ...(instead && { exchangeRequest: instead }),
  ...(end && { end: paymentNames[end] ?? end }),
});

/** All changes to the format of stored data, the oldest first. */
export const migrations: readonly Migration[] = [
  {
    // Payments existed only for visits, and were stored under the id of the appointment.
    unsettledPayments: (payments: Record<string, VisitPayment>) =>
      Object.fromEntries(
        Object.entries(payments).flatMap(([id, payment]) => {
          if (!payment?.appointment) return [];
          const { appointment, booking, ...rest } = payment;
          return [[`visit ${id}`, { ...rest, kind: 'visit', thing: { appointment, booking }, begunAt: 0 }]];
        }),
      ),
  },
  {
    // Six flags described the state of a payment.
    unsettledPayments: (payments: Record<string, FlaggedPayment>) =>
      Object.fromEntries(
        Object.entries(payments).map(([name, payment]) => {
          const { kind, thing, order, card, method, begunAt } = payment;
          const state = getPaymentState(payment);
          return [name, { kind, thing, order, card, method, begunAt, state, since: begunAt }];
        }),
      ),
  },
  {
    // An order had only one payment, which was stored under the order's id.
    unsettledPayments: (payments: Record<string, FormerPayment>) =>
      Object.fromEntries(
        Object.entries(payments).flatMap(([name, payment]) => {
          const { kind, order } = payment ?? {};
          if (!order?.reference) return [];
          return [[`${kind} ${order.reference}`, { ...payment, id: name.slice(kind.length + 1) }]];
        }),
      ),
  },
  {
    // Only the patient of the latest checkout had notes for the nurse.
    careVisitNotes: ({ about: patientId, notes }: { about?: string; notes?: object }) =>
      patientId && notes ? { [patientId]: notes } : {},
  },
  {
    // Started prescriptions had no date, so even very old ones were added to the next prescription.
    userReducer: (preferences: { uploadDocument?: Record<string, object> }) => {
      const drafts = Object.entries(preferences.uploadDocument ?? {});
      if (!drafts.length) return preferences;
      const dated = drafts.map(([kind, draft]) => [kind, { touchedAt: Date.now(), ...draft }]);
      return { ...preferences, uploadDocument: Object.fromEntries(dated) };
    },
  },
  {
    // The orders whose survey the user had skipped. Nothing else would delete them at the sign-out.
    userReducer: ({ closedSurveys: _removed, ...preferences }: { closedSurveys?: string[] }) => preferences,
  },
  {
    // The fields, states and results of payments have new names.
    unsettledPayments: (payments: Record<string, PaymentWithFormerNames>) =>
      Object.fromEntries(
        Object.entries(payments).flatMap(([name, payment]) =>
          isRecord(payment) ? [[name, renamePaymentFields(payment)]] : [],
        ),
      ),
  },
];
