import type { Service } from '../doors.ts';
import { documentNumberOf } from '../patientRecord.ts';

/** Reads the photo of an identity card. */
export const identityCards: Service = ({ patients }, at) => {
  // Whatever is photographed, the card read is that of the person who is signed in.
  patients.post(at.BASE_URL + at.READ_OCR_API, ({ state, account, body }) => {
    const isPicture = /^(\/9j\/|iVBOR|UklGR)/.test(String(body.data).replace(/^data:[^,]*,/, ''));
    const patient = state.patients[account.patientId]!;
    const date = (iso = '') => iso.split('-').reverse().join('/');
    const lines = [
      `Name: ${patient.name![0]!.text}`,
      documentNumberOf(patient) ?? `784-${patient.birthDate!.slice(0, 4)}-${account.mobile.slice(-7)}-0`,
      `${date(patient.birthDate)} 30/06/2031`,
    ];
    const page = { lines: lines.map(line => ({ words: line.split(' ').map(text => ({ text })) })) };
    return { analyzeResult: { readResults: isPicture ? [page] : [] } };
  });
};
