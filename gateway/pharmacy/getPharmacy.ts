import type { PatientCall } from '../routers.ts';
import { prescriptionPharmacies } from '../seed/activities.ts';

/** The pharmacy of a country that reads prescriptions and sells over the counter. */
export function getPharmacy({ country, translate }: PatientCall) {
  const { name, address, ...numbers } = prescriptionPharmacies[country];
  return { name: translate(name), address: translate(address), ...numbers };
}
