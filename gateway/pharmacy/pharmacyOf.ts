import type { PatientCall } from '../doors.ts';
import { prescriptionPharmacies } from '../seed/activities.ts';

/** The pharmacy that reads prescriptions in a country, and sells over the counter. */
export function pharmacyOf({ country, say }: PatientCall) {
  const { name, address, ...numbers } = prescriptionPharmacies[country];
  return { name: say(name), address: say(address), ...numbers };
}
