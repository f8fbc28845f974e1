import type { ReturnedLine } from '../../records.ts';

/** The products of the sample orders: their quantities, by sku. */
export const orderLines: Record<string, Record<string, number>> = {
  700100: { 33211: 2 },
  700101: { 21121: 1, 71211: 1 },
  700102: { 32221: 1 },
  700103: { 14111: 2 },
  700201: { 12111: 1 },
  700301: { 71111: 1, 22311: 1, 72111: 1 },
  700302: { 71111: 1, 22311: 1, 72111: 1 },
};

/** The sample patients' purchases in a pharmacy. */
export const counterSales = [
  { id: '810001', patientId: '9715010000070', daysAgo: 12, lines: { 21331: 1, 11111: 2 } },
  { id: '810002', patientId: '9715010000070', daysAgo: 100, lines: { 32221: 1 } },
  { id: '810003', patientId: '9665510000000', daysAgo: 20, lines: { 21121: 1 } },
] as const;

/** A product that a patient has returned. */
export const returnRequests = (): ReturnedLine[] => [
  { id: 'R700100', orderId: '700100', sku: '33211', quantity: 1, reason: 'damaged' },
];
