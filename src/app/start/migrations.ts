import type { Migration } from '@/base/store/storedEntries';
import type { Payment, PaymentState } from '@/features/payment/shared/purchaseAdapter';

interface FormerPayment {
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

function stateOf({ isNew, isPaid, isUndecided, isUnderway, isDone, isAsking }: FlaggedPayment): PaymentState {
  if (isNew) return 'new';
  if (isPaid) return 'paid';
  if (isUndecided && !isUnderway) return 'atBank';
  if (isDone) return isUnderway ? 'reported' : 'atBank';
  if (isUnderway) return 'opened';
  return isAsking ? 'asking' : 'left';
}

/** What has changed in what devices keep, the oldest first. */
export const migrations: readonly Migration[] = [
  {
    // Payments were for visits alone, and named by their appointment.
    unsettledPayments: (payments: Record<string, FormerPayment>) =>
      Object.fromEntries(
        Object.entries(payments).flatMap(([id, payment]) => {
          if (!payment?.appointment) return [];
          const { appointment, booking, ...kept } = payment;
          return [[`visit ${id}`, { ...kept, kind: 'visit', thing: { appointment, booking }, begunAt: 0 }]];
        }),
      ),
  },
  {
    // Six flags said how a payment stood.
    unsettledPayments: (payments: Record<string, FlaggedPayment>) =>
      Object.fromEntries(
        Object.entries(payments).map(([name, payment]) => {
          const { kind, thing, order, card, method, begunAt } = payment;
          const state = stateOf(payment);
          return [name, { kind, thing, order, card, method, begunAt, state, since: begunAt }];
        }),
      ),
  },
  {
    // A thing had one payment, which was named by it.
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
    careVisitNotes: ({ about, notes }: { about?: string; notes?: object }) =>
      about && notes ? { [about]: notes } : {},
  },
  {
    // A prescription that was begun had no day, so it went along with the next one however old it was.
    userReducer: (kept: { uploadDocument?: Record<string, object> }) => {
      const drafts = Object.entries(kept.uploadDocument ?? {});
      if (!drafts.length) return kept;
      const dated = drafts.map(([kind, draft]) => [kind, { touchedAt: Date.now(), ...draft }]);
      return { ...kept, uploadDocument: Object.fromEntries(dated) };
    },
  },
  {
    // The orders about which somebody had skipped the survey. Nothing else would take them away at the sign-out.
    userReducer: ({ closedSurveys: _former, ...kept }: { closedSurveys?: string[] }) => kept,
  },
];
