/*
 * Lets the account holder decide which people that are stored under the account's mobile number in
 * `state.hospitalProfiles` join the family. One route lists them, and the other takes the answers,
 * drops the answered profiles from that list and creates patient records for the selected ones.
 * Profiles without an answer stay on offer.
 */
import { patientIdsOf } from '../../accounts.ts';
import { patientRecord, setExtension } from '../../patientRecord.ts';
import { notYours } from '../../refusals.ts';
import { getBody, type Service } from '../../routers.ts';

/** What the user has chosen for a person whom the hospitals know by the account's phone number. */
interface Choice {
  hisSystemId: string;
  relationship: string;
  isSelectedProfile?: boolean;
}

export const family: Service = ({ patients }, endpoints) => {
  patients.get(endpoints.FAMILY_MEMBER, ({ state, account, query }) => ({
    body: query.mobile === account.mobile ? (state.hospitalProfiles[account.mobile] ?? []) : [],
  }));

  // Adds the people marked as relatives to the family. The others aren't offered again either.
  patients.post(
    `${endpoints.BASE_URL}${endpoints.ADD_MEMBERS}:id/${endpoints.ASSOCIATED_PROFILE}`,
    ({ state, account, pathParams, body }) => {
      if (!patientIdsOf(account).includes(pathParams.id!)) {
        throw notYours();
      }
      const offered = state.hospitalProfiles[account.mobile] ?? [];
      // Starts from the offered profiles, not from the sent choices, so a choice with an unknown
      // id is ignored and a repeated one doesn't create a second person. With A and B on offer and
      // choices for B, B and C, only B is answered, once.
      const answered = offered.flatMap(hospitalProfile => {
        const choices = getBody<Choice[]>({ body });
        const choice = choices.find(({ hisSystemId }) => hisSystemId === hospitalProfile.hisSystemId);
        return choice ? [{ hospitalProfile, choice }] : [];
      });
      // Comparing the objects themselves works because `answered` holds the same objects as
      // `offered`, not copies.
      state.hospitalProfiles[account.mobile] = offered.filter(
        hospitalProfile => !answered.some(answer => answer.hospitalProfile === hospitalProfile),
      );
      const newRelatives = answered.filter(({ choice }) => choice.isSelectedProfile);
      return {
        body: newRelatives.map(({ hospitalProfile, choice }) => {
          // The counter is raised before its value is used: if it stands at 41, two new relatives
          // get the ids 42 and 43.
          const id = String((state.lastPatientNumber += 1));
          const {
            firstName: first,
            lastName: last,
            gender,
            dateOfBirth: born,
            nationality,
          } = hospitalProfile;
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
