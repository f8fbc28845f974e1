import type { Patient } from 'fhir/r4';
import { getExtension } from '../../../src/base/helpers/fhir.ts';
import { getIdentityNumber } from '../../patientRecord.ts';
import type { PatientCall, Service } from '../../routers.ts';

const toDate = (iso = '') => iso.split('-').reverse().join('/');

/** The texts of a photo that was made for the gateway. They follow the image data, in lines that begin with "|". */
function getEmbeddedTexts(photo: Buffer) {
  const text = photo.toString('latin1');
  return text.slice(text.lastIndexOf('\xff\xd9')).match(/(?<=\n\|).*/g);
}

/** For any other photo, the texts on the card of the signed-in user. */
function getOwnCardTexts({ account, country }: PatientCall, patient: Patient) {
  const isCitizen = getExtension(patient.extension, 'nationality')?.code === 'SA';
  const number =
    country === 'SA'
      ? `${isCitizen ? 1 : 2}${account.mobile.slice(-9)}`
      : `784-${patient.birthDate!.slice(0, 4)}-${account.mobile.slice(-7)}-0`;
  return [
    `Name: ${patient.name![0]!.text}`,
    getIdentityNumber(patient) ?? number,
    `${toDate(patient.birthDate)} 30/06/2031`,
  ];
}

/** Reads the photos of identity documents. */
export const identityCards: Service = ({ patients }, endpoints) => {
  patients.post(endpoints.BASE_URL + endpoints.READ_OCR_API, call => {
    const photo = String(call.body.data).replace(/^data:[^,]*,/, '');
    const isPicture = /^(\/9j\/|iVBOR|UklGR)/.test(photo);
    const lines =
      getEmbeddedTexts(Buffer.from(photo, 'base64')) ??
      getOwnCardTexts(call, call.state.patients[call.account.patientId]!);
    const page = { lines: lines.map(line => ({ words: line.split(' ').map(text => ({ text })) })) };
    return { analyzeResult: { readResults: isPicture ? [page] : [] } };
  });
};
