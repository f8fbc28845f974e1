/*
 * Reads, creates, changes and deletes the FHIR profiles of an account holder and the family.
 * `ownPatient` admits only ids that belong to the account, and `checkIdentity` compares a sent
 * document number with all stored patients before a write. `save` then merges the sent record into
 * `state.patients`, and `present` adds login details to what is returned. A change to a reviewed
 * field of a verified profile is only flagged and not saved.
 */
import type { Patient } from 'fhir/r4';
import { CODE_MAPPING, USER_PROFILE_STATUS } from '../../src/common/constants/profiles.ts';
import { accountByEmail, patientIdsOf, removeAccount } from '../accounts.ts';
import { Answer, type PatientCall, type Service } from '../doors.ts';
import { documentNumberOf, extensionOf, setExtension, telecomOf } from '../patientRecord.ts';
import { notYours, refuse, refusePatient } from '../refusals.ts';
import type { Account } from '../records.ts';
import type { State } from '../state.ts';

/** A profile as it is read: with what only the login service knows of its holder. */
function present({ accounts }: State, patient: Patient) {
  // A family member without a login has no holder, and the record is then returned as it is
  // stored.
  const holder = Object.values(accounts).find(({ patientId }) => patientId === patient.id);
  if (!holder) return patient;
  // Works on a copy, so the two login flags below do not end up in the stored record.
  const read = structuredClone(patient);
  setExtension(read, 'passwordCreated', { valueBoolean: Boolean(holder.passwordHash) });
  setExtension(read, 'referralEligibility', { valueBoolean: true });
  return read;
}

const bundle = (patients: Patient[]) => ({
  resourceType: 'Bundle',
  type: 'searchset',
  total: patients.length,
  entry: patients.map(resource => ({ resource })),
});

const statusOf = (patient: Patient) => extensionOf(patient, 'status')?.valueString;

function ownPatient({ state, account }: PatientCall, id: string | undefined) {
  // An id outside the account and an id without a record both end in the same refusal.
  const patient = patientIdsOf(account).includes(id ?? '') && state.patients[id!];
  if (patient) return patient;
  throw notYours();
}

/** Compares what is sent with everybody the hospitals know. `id` is absent for a new family member. */
function checkIdentity({ patients }: State, account: Account, sent: Patient, id?: string) {
  const number = documentNumberOf(sent);
  const known = id ? documentNumberOf(patients[id]!) : undefined;
  // Without a document number there is nothing to compare, so all the checks below are skipped.
  if (!number) return;
  // A number that is on record cannot be replaced by another, but a first one may be added.
  if (known && known !== number) {
    throw refusePatient(CODE_MAPPING.DIFFERENT_EMIRATE_ID, {
      en: 'Our records hold another ID number for this person.',
      ar: 'سجلاتنا تحتوي على رقم هوية مختلف لهذا الشخص.',
    });
  }
  // The person's own record is left out, or every update would collide with itself. For a new
  // family member `id` is undefined, so all records are compared.
  const other = Object.values(patients).find(
    patient => patient.id !== id && documentNumberOf(patient) === number,
  );
  if (!other) return;
  // Tested first because somebody already in the family needs no further proof of identity, just
  // the message that nothing has to be added.
  if (patientIdsOf(account).includes(other.id!)) {
    throw refusePatient('FAMILY_MEMBER_ALREADY_LINKED', {
      en: 'This person is in your family already.',
      ar: 'هذا الشخص مضاف إلى عائلتك بالفعل.',
    });
  }
  if (
    [USER_PROFILE_STATUS.UNDER_REVIEW, USER_PROFILE_STATUS.REJECTED].some(
      status => status === statusOf(other),
    )
  ) {
    throw refusePatient('PATIENT_UNDER_REVIEW OR REJECTED', {
      en: 'This profile is under review.',
      ar: 'هذا الملف قيد المراجعة.',
    });
  }
  // Comes before the phone step, so the number in the other record is sent out only when both the
  // document number and the birth date fit.
  if (other.birthDate !== sent.birthDate) {
    throw refusePatient(CODE_MAPPING.MISSMATCH_FOUND_IN_DATE_OF_BIRTH, {
      en: 'The birth date does not match our records./ Please check it.',
      ar: 'تاريخ الميلاد لا يطابق سجلاتنا./ يرجى التحقق منه.',
    });
  }
  // The other number is to be confirmed by a code, so the screens need it.
  const otherNumber = telecomOf(other, 'phone') ?? '';
  // Two things must hold: the request repeats the phone number of the other record, and its
  // verification extension holds the text `true`, not a boolean.
  const isConfirmed =
    telecomOf(sent, 'other') === otherNumber &&
    extensionOf(sent, 'alternateMobileVerficationStatus')?.valueString === 'true';
  if (!isConfirmed) throw refusePatient(CODE_MAPPING.PATIENT_WITH_DIFFERENT_MOBILE_NUMBER, otherNumber);
}

/** The fields that somebody looks at before they change in a verified profile. */
const reviewed: Record<string, (patient: Patient) => unknown> = {
  // Given names and family name are joined with spaces, so moving a word from one to the other
  // does not count as a change. Without a name the result is undefined.
  updateName: ({ name }) => name?.[0] && [...(name[0].given ?? []), name[0].family].join(' '),
  updateDateOfBirth: ({ birthDate }) => birthDate,
  updateNationality: patient => extensionOf(patient, 'nationality')?.valueCoding?.code,
};

/** Lays a sent record over the stored one; what the service alone decides stays as it was. */
function save(state: State, stored: Patient, sent: Patient) {
  // A sent field replaces the stored one as a whole, and a field that is not sent survives. The id
  // comes last, so the body cannot move the record to another id.
  const saved: Patient = { ...stored, ...sent, id: stored.id!, extension: stored.extension ?? [] };
  const decidedHere = ['status', 'isPrimary', 'isKYCVerified', 'completeProfile', 'passwordCreated'];
  // Extensions are merged one by one by their `url`, so those that are not sent stay, and those in
  // `decidedHere` are ignored.
  for (const { url, ...value } of sent.extension ?? []) {
    if (!decidedHere.includes(url)) setExtension(saved, url, value);
  }
  // The stored object is replaced by a new one. Callers have to make further changes to the
  // returned record, since `stored` is no longer the one in the state.
  state.patients[saved.id!] = saved;
  return saved;
}

/**
 * Changes the given record in place. The verified status also means that later changes to the
 * name, birth date or nationality go to review.
 */
function markComplete(patient: Patient) {
  setExtension(patient, 'status', { valueString: USER_PROFILE_STATUS.VERIFIED });
  setExtension(patient, 'isKYCVerified', { valueBoolean: true });
  setExtension(patient, 'completeProfile', { valueBoolean: true });
  setExtension(patient, 'profilePercentage', { valueString: '100%' });
}

/** Profiles of the account holder and the family. */
export const patients: Service = (doors, at) => {
  const address = at.BASE_URL + at.COMPLETE_PATIENT_PROIFLE_INFO;
  const theirs = doors.patients;

  // The list for a mobile number, or one person by a query.
  theirs.get(address, call => {
    const { state, account, query } = call;
    // `_query` switches to the lookup of one person by `userId`. Otherwise the mobile number must
    // equal the account's, and an optional `id` is compared with the account's id, not with a
    // patient's.
    if (query._query) return bundle([present(state, ownPatient(call, query.userId))]);
    if (query.mobile !== account.mobile || (query.id && query.id !== account.id)) {
      throw refuse(403, { en: 'This is not your number.', ar: 'هذا الرقم لا يخصك.' });
    }
    return bundle(patientIdsOf(account).map(id => present(state, state.patients[id]!)));
  });

  theirs.get(`${address}:id`, call => present(call.state, ownPatient(call, call.path.id)));

  // Completes the holder's own profile, or adds a member of the family.
  theirs.post(address, call => {
    const { state, account } = call;
    const sent: Patient = call.body;
    // The relationship extension alone tells a new family member from the holder's own profile.
    const isMember = Boolean(extensionOf(sent, 'relationShip'));
    // Runs before a number is used up or anything is stored, so a refusal leaves no trace.
    checkIdentity(state, account, sent, isMember ? undefined : account.patientId);
    // The counter is raised first and then used: after 41 the new member gets the id `42`.
    const id = isMember ? String((state.lastPatientNumber += 1)) : account.patientId;
    const stored: Patient = isMember ? { resourceType: 'Patient', id } : state.patients[id]!;
    const saved = save(state, stored, sent);
    if (isMember) {
      account.familyIds.push(id);
      // `save` ignores a sent `isPrimary`, so it has to be set afterwards.
      setExtension(saved, 'isPrimary', { valueBoolean: false });
    }
    markComplete(saved);
    return new Answer(201, present(state, saved));
  });

  theirs.put(`${address}:id`, call => {
    const { state, account, say } = call;
    const stored = ownPatient(call, call.path.id);
    const sent: Patient = call.body;
    checkIdentity(state, account, sent, stored.id);

    const isVerified = statusOf(stored) === USER_PROFILE_STATUS.VERIFIED;
    // Only verified profiles are reviewed. A field that is not sent gives undefined and does not
    // count as changed.
    const changed = Object.keys(reviewed).filter(field => {
      const value = reviewed[field]!(sent);
      return isVerified && value !== undefined && value !== reviewed[field]!(stored);
    });
    // One reviewed change holds back the whole request: the stored record gets a flag for each
    // such field, named by its key in `reviewed`, and other sent values, such as a new e-mail
    // address, are not saved either.
    if (changed.length) {
      for (const field of changed) setExtension(stored, field, { valueBoolean: true });
      const answer = present(state, stored);
      const message = say({
        en: 'We are checking your changes. This takes up to two working days.',
        ar: 'نتحقق من التغييرات. قد يستغرق ذلك يومي عمل.',
      });
      setExtension(answer, 'supportTicketCreated', { valueBoolean: true });
      setExtension(answer, 'supportTicketGeneratedMessage', { valueString: message });
      return answer;
    }

    // Addresses are compared in lower case. If none is sent, the account's own stands in and
    // nothing changes.
    const email = telecomOf(sent, 'email')?.toLowerCase() ?? account.email;
    const isOwn = stored.id === account.patientId;
    // An address that nobody uses falls back to `account` and passes, as does the holder's own;
    // only that of another account is refused. For family members this is not checked, because
    // their address does not become the account's.
    if (isOwn && (accountByEmail(state, email) ?? account) !== account) {
      throw refusePatient('EMAIL_ALREADY_EXISTS', {
        en: 'This e-mail address belongs to another account.',
        ar: 'هذا البريد الإلكتروني مرتبط بحساب آخر.',
      });
    }
    const saved = save(state, stored, sent);
    // Done after `save`, so a verification flag in the sent record cannot outlast a change of
    // address.
    if (isOwn && email !== account.email) {
      account.email = email;
      setExtension(saved, 'emailVerification', { valueBoolean: false });
    }
    return present(state, saved);
  });

  // Without its holder's profile an account is gone.
  theirs.delete(`${address}:id`, call => {
    const { state, account } = call;
    const { id } = ownPatient(call, call.path.id);
    // Deleting the holder's profile removes the whole account, while deleting a member's touches
    // only that person.
    if (id === account.patientId) {
      removeAccount(state, account);
    } else {
      // The id has to leave the family along with the record, because the list route expects a
      // record for every id of the account.
      account.familyIds = account.familyIds.filter(member => member !== id);
      delete state.patients[id!];
    }
    return new Answer(204);
  });

  // The hospitals know whoever has shown them a document.
  theirs.get(`${at.BASE_URL}${at.CHECK_PATIENT_IN_HIS_API}:id`, call => {
    // Without a document number the bundle is empty, which the app reads as a successful search
    // with a total of 0.
    const patient = ownPatient(call, call.path.id);
    return bundle(documentNumberOf(patient) ? [patient] : []);
  });
  // This lookup finds nobody, whoever asks.
  theirs.get(at.BASE_URL + at.CHECK_PATIENT_IN_TAVRINHIS_API, () => bundle([]));
};
