import type { Migration } from '@/base/store/storedEntries';

interface FormerPayment {
  order: object;
  appointment: object;
  booking: object;
  method: string;
  card?: string;
  isUnderway: boolean;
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
];
