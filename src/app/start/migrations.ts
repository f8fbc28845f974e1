import type { Migration } from '@/base/store/storedEntries';
import type { Payment, PaymentState } from '@/features/payment/shared/purchaseAdapter';

interface VisitPayment {
  order: object;
  appointment: object;
  booking: object;
  method: string;
  card?: string;
  isUnderway: boolean;
}

interface FlaggedPayment extends Omit<Payment, 'state' | 'since'> {
  isNew?: boolean;
  isPaid?: boolean;
  isUndecided?: boolean;
  isUnderway?: boolean;
  isDone?: boolean;
  isAsking?: boolean;
}

function getPaymentState({
  isNew,
  isPaid,
  isUndecided,
  isUnderway,
  isDone,
  isAsking,
}: FlaggedPayment): PaymentState {
  if (isNew) return 'new';
  if (isPaid) return 'paid';
  if (isUndecided && !isUnderway) return 'atBank';
  if (isDone) return isUnderway ? 'reported' : 'atBank';
  if (isUnderway) return 'opened';
  return isAsking ? 'asking' : 'left';
}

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
    unsettledPayments: (payments: Record<string, Omit<Payment, 'id'>>) =>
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
];
