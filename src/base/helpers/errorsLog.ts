import { crashReports } from '@/platform/crashReports';

// A mail address, a phone or identity number, a token.
const personal = /[\w.+-]+@[\w.-]+|\+?\d(?:[\d -]{5,})\d|eyJ[\w.-]+/g;

/** Of records only what finds the fault again, never what tells who the person is or what ails them. */
const telling = new Set([
  'userId',
  'orderId',
  'order_id',
  'cart_id',
  'erxId',
  'sku',
  'status',
  'errorCode',
  'errorMessage',
  'routeName',
  'traceId',
]);

function harmless(value: unknown): unknown {
  if (typeof value === 'string') return value.slice(0, 300).replace(personal, '…');
  if (Array.isArray(value)) return value.slice(-50).map(harmless);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value)
      .filter(([name, field]) => telling.has(name) && typeof field !== 'object')
      .map(([name, field]) => [name, name.toLowerCase().endsWith('id') ? field : harmless(field)]),
  );
}

/** A message to crash reporting about something odd that the person never notices. */
export const customSentryLog = (tag: string, data?: unknown, extra?: unknown) =>
  crashReports.message(tag, { data: harmless(data), extra: harmless(extra) });
