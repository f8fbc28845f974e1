import { patientIdsOf } from '../../accounts.ts';
import { getBody, type Service } from '../../routers.ts';
import { patientRecord, setExtension } from '../../patientRecord.ts';
import { notYours } from '../../refusals.ts';

/** People whom the hospitals know under a number, and who are not yet in the family of its owner. */
interface Choice {
  hisSystemId: string;
  relationship: string;
  isSelectedProfile?: boolean;
}

export const family: Service = ({ patients }, at) => {
  patients.get(at.FAMILY_MEMBER, ({ state, account, query }) => ({
    body: query.mobile === account.mobile ? (state.hospitalProfiles[account.mobile] ?? []) : [],
  }));

  // Takes in those marked as relatives; the others are not offered again either.
  patients.post(
    `${at.BASE_URL}${at.ADD_MEMBERS}:id/${at.ASSOCIATED_PROFILE}`,
    ({ state, account, pathParams, body }) => {
      if (!patientIdsOf(account).includes(pathParams.id!)) {
        throw notYours();
      }
      const offered = state.hospitalProfiles[account.mobile] ?? [];
      const answered = offered.flatMap(known => {
        const sent = getBody<Choice[]>({ body });
        const choice = sent.find(({ hisSystemId }) => hisSystemId === known.hisSystemId);
        return choice ? [{ known, choice }] : [];
      });
      state.hospitalProfiles[account.mobile] = offered.filter(
        known => !answered.some(answer => answer.known === known),
      );
      const linked = answered.filter(({ choice }) => choice.isSelectedProfile);
      return {
        body: linked.map(({ known, choice }) => {
          const id = String((state.lastPatientNumber += 1));
          const { firstName: first, lastName: last, gender, dateOfBirth: born, nationality } = known;
          const person = { first, last, gender, born, nationality, relation: choice.relationship };
          state.patients[id] = patientRecord(id, person, account.mobile, account.email);
          setExtension(state.patients[id], 'isPrimary', false);
          account.familyIds.push(id);
          return { ...choice, id };
        }),
      };
    },
  );
};
