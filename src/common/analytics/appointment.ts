/** The kind of place of a booking, as the server writes it; never missing. */
export function getFacilityType(appointment: any): string {
  const place = appointment?.participant?.find((entry: any) => entry?.actor?.type === 'Location');
  const extension = place?.actor?.extension?.find((entry: any) => entry?.url === 'facilityType');
  return extension?.valueString ?? '';
}

/** In how many minutes a doctor's next slot begins, rounded up; nothing without one. */
export const getAvailableInMinutesValue = (startTime?: string | null) =>
  startTime ? Math.ceil((new Date(startTime).getTime() - Date.now()) / 60_000) : undefined;
