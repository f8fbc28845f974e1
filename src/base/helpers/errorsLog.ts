import { crashReports } from '@/platform/crashReports';
import { removePersonalData } from './personalData';

/**
 * The fields that help to find a fault, and reveal neither the user's identity nor any health data. Error texts of
 * services aren't among them: they may name the medicine that is out of stock.
 */
const allowedFields = new Set([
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

function sanitize(value: unknown): unknown {
  if (typeof value === 'string') return removePersonalData(value.slice(0, 300));
  if (Array.isArray(value)) return value.slice(-50).map(sanitize);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value)
      .filter(([name, field]) => allowedFields.has(name) && typeof field !== 'object')
      .map(([name, field]) => [name, name.toLowerCase().endsWith('id') ? field : sanitize(field)]),
  );
}

/** Sends a message to crash reporting about a problem that the user doesn't notice. */
export const customSentryLog = (tag: string, data?: unknown, extra?: unknown) =>
  crashReports.message(tag, { data: sanitize(data), extra: sanitize(extra) });
