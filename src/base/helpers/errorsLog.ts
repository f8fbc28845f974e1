import { crashReports } from '@/platform/crashReports';
import { withoutPersonalData } from './personalData';

/**
 * The fields of a record that help to find the fault, and tell neither who the person is nor what ails them. A service's
 * own words are none of them: they name the medicine that has sold out.
 */
const telling = new Set([
  'userId',
  'orderId',
  'order_id',
  'cart_id',
  'erxId',
  'sku',
  'status',
  'errorCode',
  'routeName',
  'traceId',
]);

function harmless(value: unknown): unknown {
  if (typeof value === 'string') return withoutPersonalData(value.slice(0, 300));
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
