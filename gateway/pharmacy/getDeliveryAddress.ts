import type { PlacedOrder } from '../records.ts';

/** The address of an order, and the recipient if the address names one. */
export function getDeliveryAddress({
  userName,
  flatNumber,
  buildingName,
  formattedAddress,
}: Record<string, unknown>) {
  const parts = [flatNumber, buildingName, formattedAddress].filter(Boolean);
  return {
    address: { en: parts.join(', '), ar: parts.join('، ') },
    recipient: userName ? String(userName) : undefined,
  } satisfies Partial<PlacedOrder>;
}
