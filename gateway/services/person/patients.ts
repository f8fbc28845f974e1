import type { Patient } from 'fhir/r4';
import { CODE_MAPPING, USER_PROFILE_STATUS } from '../../../src/base/constants/profiles.ts';
import { getExtension, type ExtensionUrlWithField } from '../../../src/base/helpers/fhir.ts';
import {
  findAccountByEmail,
  findAccountOfHolder,
  patientIdsOf,
  removeAccount,
  removePatient,
} from '../../accounts.ts';
import { withExtensions } from '../../bookings/extensions.ts';
import {
  getIdentityNumber,
  getIdentityDocument,
  getInitials,
  getDocumentNumber,
  isDocumentExpired,
  setExtension,
  telecomOf,
  withoutDocumentPhotos,
} from '../../patientRecord.ts';
import { notYours, toRecordList, refuse, refusePatient } from '../../refusals.ts';
import { Answer, type PatientCall, type Service } from '../../routers.ts';
import { getPlaceName } from '../../seed/placeNames.ts';
import { savePortrait } from './portraits.ts';

/**
 * Adds to a profile what depends on the current date, and what only the login service knows about the account holder.
 */
function toAnswer({ state, now, translate }: PatientCall, patient: Patient) {
  const answer = structuredClone(patient);
  const getName = (place?: string) => place && translate(getPlaceName(place));
  answer.address = answer.address?.map(address => ({
    ...address,
    ...Object.fromEntries(
      (['text', 'city', 'state', 'country'] as const).map(field => [field, getName(address[field])]),
    ),
  }));
  if (getIdentityDocument(patient)?.url === 'emiratesId' && isDocumentExpired(patient, now)) {
    const valueString = translate({
      en: 'This Emirates ID has expired.',
      ar: 'انتهت صلاحية هذه الهوية الإماراتية.',
    });
    setExtension(answer, 'Emirates_Id_Expired_Msg', valueString);
  }
  const holder = findAccountOfHolder(state, patient.id);
  if (!holder) return answer;
  setExtension(answer, 'passwordCreated', Boolean(holder.passwordHash));
  setExtension(answer, 'referralEligibility', true);
  return answer;
}

const bundle = (patients: Patient[]) => ({
  resourceType: 'Bundle',
  type: 'searchset',
  total: patients.length,
  entry: patients.map(resource => ({ resource })),
});

const listFields = ['extension', 'name', 'telecom', 'address', 'identifier', 'photo'];

/** The profile in a request's body. Refuses it if fields that should be lists aren't. */
function getSentPatient(body: Record<string, unknown>): Patient {
  for (const name of listFields) toRecordList(body[name]).forEach(({ extension }) => toRecordList(extension));
  return body as unknown as Patient;
}

const statusOf = (patient: Patient) => getExtension(patient.extension, 'status');

function getOwnPatient({ state, account }: PatientCall, id: string | undefined) {
  const patient = patientIdsOf(account).includes(id ?? '') && state.patients[id!];
  if (patient) return patient;
  throw notYours();
}

/** Compares a sent profile with everyone whom the hospitals know. `id` is missing for a new family member. */
function checkIdentity({ state, account }: PatientCall, sent: Patient, id?: string) {
  const { accounts, patients, confirmedBirthDates, confirmedNumbers } = state;
  const document = getIdentityDocument(sent);
  const number = getDocumentNumber(document);
  if (!number) return;
  const stored = id ? getIdentityDocument(patients[id]!) : undefined;
  // A renewed passport has a new number.
  const isSameDocument = document!.url !== 'passport' && stored?.url === document!.url;
  const storedNumber = isSameDocument ? getDocumentNumber(stored) : undefined;
  if (storedNumber && storedNumber !== number) {
    throw refusePatient(CODE_MAPPING.DIFFERENT_EMIRATE_ID, '', {
      title: { en: 'This is another ID', ar: 'هذه هوية مختلفة' },
      text: {
        en: 'The hospital has another ID number on record. Our team can change it for you.',
        ar: 'رقم الهوية المسجل لدى المستشفى مختلف. يمكن لفريقنا تعديله لك.',
      },
    });
  }
  const otherPatients = Object.values(patients).filter(
    patient => patient.id !== id && getIdentityNumber(patient) === number,
  );
  const ownIds = patientIdsOf(account);
  const otherPatient = otherPatients.find(patient => ownIds.includes(patient.id!)) ?? otherPatients[0];
  if (!otherPatient) return;
  if (ownIds.includes(otherPatient.id!)) {
    throw refusePatient('FAMILY_MEMBER_ALREADY_LINKED', {
      en: 'This person is in your family already.',
      ar: 'هذا الشخص مضاف إلى عائلتك بالفعل.',
    });
  }
  if (
    [USER_PROFILE_STATUS.UNDER_REVIEW, USER_PROFILE_STATUS.REJECTED].some(
      status => status === statusOf(otherPatient),
    )
  ) {
    throw refusePatient('PATIENT_UNDER_REVIEW OR REJECTED', {
      en: 'The hospital is still checking this ID. We’ll let you know when it’s done.',
      ar: 'لا يزال المستشفى يتحقق من هذه الهوية. سنبلغك عند الانتهاء.',
    });
  }
  // Sending the same birth date again confirms it.
  const birthDate = `${number} ${sent.birthDate}`;
  if (otherPatient.birthDate !== sent.birthDate && !confirmedBirthDates.includes(birthDate)) {
    confirmedBirthDates.push(birthDate);
    throw refusePatient(CODE_MAPPING.MISSMATCH_FOUND_IN_DATE_OF_BIRTH, '', {
      title: { en: 'Please check the date of birth', ar: 'يرجى التحقق من تاريخ الميلاد' },
      text: {
        en: 'The hospital has another date of birth for this ID./ Close this and correct it, or confirm that it is right.',
        ar: 'تاريخ الميلاد المسجل لهذه الهوية لدى المستشفى مختلف./ أغلق هذه الرسالة لتصحيحه، أو أكّد صحته.',
      },
    });
  }
  const otherNumber = telecomOf(otherPatient, 'phone') ?? '';
  if (
    Object.values(accounts).some(({ patientId, familyIds }) =>
      [patientId, ...familyIds].includes(otherPatient.id!),
    )
  ) {
    // Anyone can type an ID number, so show only the end of its owner's mobile number.
    const end = otherNumber && `xx-xxx-${otherNumber.slice(-4)}`;
    throw refusePatient(CODE_MAPPING.PATIENT_WITH_DIFFERENT_EMIRATES_ID, end, {
      title: { en: 'This ID has an account', ar: 'هذه الهوية لها حساب' },
      text: { en: 'It belongs to another mobile number.', ar: 'وهي مرتبطة برقم جوال آخر.' },
    });
  }
  // For a new family member, the account holder has requested the code.
  const requesters = [id, account.patientId];
  if (requesters.some(patient => confirmedNumbers.includes(`${patient} ${otherNumber}`))) return;
  // The screens send a code to this number, so they need all of it.
  throw refusePatient(CODE_MAPPING.PATIENT_WITH_DIFFERENT_MOBILE_NUMBER, otherNumber, {
    title: { en: 'Another mobile number', ar: 'رقم جوال آخر' },
    text: {
      en: 'The hospital knows you by another mobile number. Please call us to change it.',
      ar: 'رقم جوالك المسجل لدى المستشفى مختلف. يرجى الاتصال بنا لتغييره.',
    },
  });
}

/** The fields of a verified profile whose changes are reviewed first. */
const reviewedFields = {
  updateName: ({ name }) => name?.[0] && [...(name[0].given ?? []), name[0].family].join(' '),
  updateDateOfBirth: ({ birthDate }) => birthDate,
  updateNationality: ({ extension }) => getExtension(extension, 'nationality')?.code,
} satisfies Partial<Record<ExtensionUrlWithField<'valueBoolean'>, (patient: Patient) => unknown>>;

/** Merges a sent profile into the stored one. Fields that only the service may set don't change. */
function save(call: PatientCall, stored: Patient, sent: Patient) {
  const readOnlyFields = [
    'status',
    'isPrimary',
    'isKYCVerified',
    'completeProfile',
    'passwordCreated',
    'emailVerification',
    'Emirates_Id_Expired_Msg',
  ];
  const newExtensions = (sent.extension ?? []).filter(({ url }) => !readOnlyFields.includes(url));
  const { extension } = withExtensions(stored, newExtensions);
  const saved: Patient = { ...stored, ...sent, id: stored.id!, extension };
  setExtension(saved, 'nameInitials', getInitials(saved));
  savePortrait(call, saved);
  call.state.patients[saved.id!] = saved;
  return saved;
}

/** A user who confirms the account's own number with a code doesn't get it as a second number. */
const withoutOwnNumber = ({ account }: PatientCall, sent: Patient): Patient => ({
  ...sent,
  ...(sent.telecom && {
    telecom: sent.telecom.filter(({ system, value }) => system !== 'other' || value !== account.mobile),
  }),
});

/**
 * The new e-mail address of the account, if the request changes it. Anyone with the user's unlocked phone could use a
 * new address to sign in forever, so each change needs a code that is sent to the account's phone number.
 */
function getNewEmail({ state, account }: PatientCall, id: string | undefined, sent: Patient) {
  const email = telecomOf(sent, 'email')?.trim().toLowerCase();
  if (id !== account.patientId || !email || email === account.email) return undefined;
  if (findAccountByEmail(state, email)) {
    throw refusePatient('EMAIL_ALREADY_EXISTS', {
      en: 'This e-mail address belongs to another account.',
      ar: 'هذا البريد الإلكتروني مرتبط بحساب آخر.',
    });
  }
  const confirmed = `${id} ${account.mobile}`;
  if (!state.confirmedNumbers.includes(confirmed)) {
    throw refusePatient(CODE_MAPPING.PATIENT_WITH_DIFFERENT_MOBILE_NUMBER, account.mobile, {
      title: { en: 'Another e-mail address', ar: 'بريد إلكتروني آخر' },
      text: {
        en: 'Please confirm it with the code that we send to your phone.',
        ar: 'يرجى تأكيده بالرمز الذي نرسله إلى جوالك.',
      },
    });
  }
  state.confirmedNumbers = state.confirmedNumbers.filter(entry => entry !== confirmed);
  return email;
}

/** Changes the e-mail address, and informs the old one, since the account holder may not know about the change. */
function changeEmail({ account, translate, sendMessage }: PatientCall, saved: Patient, email: string) {
  const text = translate({
    en: `The e-mail address of your Pellio account is now ${email}. If you haven’t changed it, please call us.`,
    ar: `أصبح البريد الإلكتروني لحسابك في بيليو ${email}. إذا لم تكن أنت من غيّره، يرجى الاتصال بنا.`,
  });
  sendMessage({ to: account.email, channel: 'email', text, code: '' });
  account.email = email;
  setExtension(saved, 'emailVerification', false);
}

function markComplete(patient: Patient) {
  setExtension(patient, 'status', USER_PROFILE_STATUS.VERIFIED);
  setExtension(patient, 'isKYCVerified', true);
  setExtension(patient, 'completeProfile', true);
  setExtension(patient, 'profilePercentage', '100%');
}

/** The profiles of the account holder and the family. */
export const patients: Service = (routers, endpoints) => {
  const patientsUrl = endpoints.BASE_URL + endpoints.COMPLETE_PATIENT_PROIFLE_INFO;
  const router = routers.patients;

  // Returns the whole family for a mobile number, or one person for a query.
  router.get(patientsUrl, call => {
    const { state, account, query } = call;
    if (query._query) return bundle([toAnswer(call, getOwnPatient(call, query.userId))]);
    if (query.mobile !== account.mobile || (query.id && query.id !== account.id)) {
      throw refuse(403, { en: 'This is not your number.', ar: 'هذا الرقم لا يخصك.' });
    }
    return bundle(
      patientIdsOf(account).map(id => withoutDocumentPhotos(toAnswer(call, state.patients[id]!))),
    );
  });

  router.get(`${patientsUrl}:id`, call => toAnswer(call, getOwnPatient(call, call.pathParams.id)));

  // Completes a profile of the account, or adds a family member.
  router.post(patientsUrl, call => {
    const { state, account } = call;
    const sent = withoutOwnNumber(call, getSentPatient(call.body));
    // Without an id, only the relationship tells a family member from the account holder.
    const isNew = !sent.id && Boolean(getExtension(sent.extension, 'relationShip'));
    const existingId = isNew ? undefined : getOwnPatient(call, sent.id || account.patientId).id!;
    checkIdentity(call, sent, existingId);
    const email = getNewEmail(call, existingId, sent);
    const id = existingId ?? String((state.lastPatientNumber += 1));
    const saved = save(call, state.patients[id] ?? { resourceType: 'Patient', id }, sent);
    if (!existingId) {
      account.familyIds.push(id);
      setExtension(saved, 'isPrimary', false);
    }
    if (email) changeEmail(call, saved, email);
    markComplete(saved);
    return new Answer(201, withoutDocumentPhotos(toAnswer(call, saved)));
  });

  router.put(`${patientsUrl}:id`, call => {
    const { account, translate } = call;
    const stored = getOwnPatient(call, call.pathParams.id);
    const sent = withoutOwnNumber(call, getSentPatient(call.body));
    checkIdentity(call, sent, stored.id);

    const isVerified = statusOf(stored) === USER_PROFILE_STATUS.VERIFIED;
    const changedFields = (Object.keys(reviewedFields) as (keyof typeof reviewedFields)[]).filter(field => {
      const value = reviewedFields[field](sent);
      return isVerified && value !== undefined && value !== reviewedFields[field](stored);
    });
    if (changedFields.length) {
      for (const field of changedFields) setExtension(stored, field, true);
      const answer = withoutDocumentPhotos(toAnswer(call, stored));
      const message = translate({
        en: 'We are checking your changes. This takes up to two working days.',
        ar: 'نتحقق من التغييرات. قد يستغرق ذلك يومي عمل.',
      });
      setExtension(answer, 'supportTicketCreated', true);
      setExtension(answer, 'supportTicketGeneratedMessage', message);
      return answer;
    }

    const email = getNewEmail(call, stored.id, sent);
    const saved = save(call, stored, sent);
    // A profile that a hospital has found by its phone number alone is incomplete until it has an identity document.
    const isIncomplete = statusOf(stored) === USER_PROFILE_STATUS.INCOMPLETE_PROFILE;
    if (stored.id !== account.patientId && isIncomplete && getIdentityNumber(saved)) markComplete(saved);
    if (email) changeEmail(call, saved, email);
    return withoutDocumentPhotos(toAnswer(call, saved));
  });

  // Deleting the account holder's profile deletes the account.
  router.delete(`${patientsUrl}:id`, call => {
    const { state, account } = call;
    const { id } = getOwnPatient(call, call.pathParams.id);
    if (id === account.patientId) {
      removeAccount(state, account);
    } else {
      account.familyIds = account.familyIds.filter(member => member !== id);
      removePatient(state, id!);
    }
    return new Answer(204);
  });

  // The hospitals know every patient with an identity document.
  router.get(`${endpoints.BASE_URL}${endpoints.CHECK_PATIENT_IN_HIS_API}:id`, call => {
    const patient = getOwnPatient(call, call.pathParams.id);
    return bundle(getIdentityNumber(patient) ? [patient] : []);
  });
  router.get(endpoints.BASE_URL + endpoints.CHECK_PATIENT_IN_TAVRINHIS_API, call => {
    const userExistInTavrin = !!getIdentityNumber(getOwnPatient(call, call.query.userId));
    const knownText = { en: 'Our hospitals know you by your ID.', ar: 'تعرفك مستشفياتنا برقم هويتك.' };
    const unknownText = {
      en: 'Our hospitals don’t have a file of yours yet.',
      ar: 'ليس لك ملف في مستشفياتنا بعد.',
    };
    return { userExistInTavrin, message: call.translate(userExistInTavrin ? knownText : unknownText) };
  });
};
