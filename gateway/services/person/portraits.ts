import { randomUUID } from 'node:crypto';
import type { Patient } from 'fhir/r4';
import { answerWithFile } from '../../fileTypes.ts';
import { refuse } from '../../refusals.ts';
import type { Call, Service } from '../../routers.ts';

const portraitsPath = '/static/portraits/';

/** Stores the photo that was sent with a profile, and replaces it with its URL, which can't be guessed. */
export function savePortrait({ state, url }: Call, patient: Patient) {
  const data = patient.photo?.[0]?.data;
  if (!data) return;
  const id = randomUUID();
  state.portraits[id] = data;
  patient.photo = [{ url: url.origin + portraitsPath + id }];
}

/** Returns the photos of people. */
export const portraits: Service = ({ anyone }) => {
  anyone.get(`${portraitsPath}:id`, ({ state, pathParams }) => {
    const portrait = state.portraits[pathParams.id!];
    if (!portrait) throw refuse(404, { en: 'There is no such picture.', ar: 'هذه الصورة غير موجودة.' });
    return answerWithFile(portrait);
  });
};
