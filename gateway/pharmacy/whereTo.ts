import type { PlacedOrder } from '../records.ts';

/** Where an order goes, and to whom, if the address names somebody. */
export function whereTo({ userName, flatNumber, buildingName, formattedAddress }: Record<string, unknown>) {
  const parts = [flatNumber, buildingName, formattedAddress].filter(Boolean);
  return {
    address: { en: parts.join(', '), ar: parts.join('، ') },
    recipient: userName ? String(userName) : undefined,
  } satisfies Partial<PlacedOrder>;
}
