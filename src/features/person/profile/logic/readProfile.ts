import type { Patient } from 'fhir/r4';
import { getPatientProfile } from '@/features/person/data/profiles';
import { sendRequest } from '@/server/network/sendRequest';

/** Reads a patient's whole record, with the photos of the documents. */
export async function readProfile(userId: string): Promise<Patient> {
  const { status: _, ...patient } = await sendRequest(getPatientProfile, {
    params: { userId },
    showLoader: false,
  });
  if (!patient.id) throw new Error('There is no such profile');
  return patient;
}
