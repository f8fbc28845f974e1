import type { Patient } from 'fhir/r4';
import { getExtension, type ExtensionUrlWithField } from '../../../src/base/helpers/fhir.ts';
import { CODE_MAPPING, USER_PROFILE_STATUS } from '../../../src/base/constants/profiles.ts';
import {
  findAccountByEmail,
  findAccountOfHolder,
  patientIdsOf,
  removeAccount,
  removePatient,
} from '../../accounts.ts';
import { Answer, type PatientCall, type Service } from '../../routers.ts';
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
import { withExtensions } from '../../bookings/extensions.ts';
import { notYours, toRecordList, refuse, refusePatient } from '../../refusals.ts';
import { placeCalled } from '../../seed/placeNames.ts';
import { keepPortrait } from './portraits.ts';

/** A profile as it is read: with what follows from the day, and what only the login service knows of its holder. */
function present({ state, now, translate }: PatientCall, patient: Patient) {
  const read = structuredClone(patient);
  const named = (place?: string) => place && translate(placeCalled(place));
  read.address = read.address?.map(address => ({
    ...address,
    ...Object.fromEntries(
      (['text', 'city', 'state', 'country'] as const).map(part => [part, named(address[part])]),
    ),
  }));
  if (getIdentityDocument(patient)?.url === 'emiratesId' && isDocumentExpired(patient, now)) {
    const valueString = translate({
      en: 'This Emirates ID has expired.',
      ar: 'انتهت صلاحية هذه الهوية الإماراتية.',
    });
    setExtension(read, 'Emirates_Id_Expired_Msg', valueString);
  }
  const holder = findAccountOfHolder(state, patient.id);
  if (!holder) return read;
  setExtension(read, 'passwordCreated', Boolean(holder.passwordHash));
  setExtension(read, 'referralEligibility', true);
  return read;
}

const bundle = (patients: Patient[]) => ({
  resourceType: 'Bundle',
  type: 'searchset',
  total: patients.length,
  entry: patients.map(resource => ({ resource })),
});

const lists = ['extension', 'name', 'telecom', 'address', 'identifier', 'photo'];

/** The profile that was sent. It is refused if its lists aren't lists. */
function patientIn(body: Record<string, unknown>): Patient {
  for (const name of lists) toRecordList(body[name]).forEach(({ extension }) => toRecordList(extension));
  return body as unknown as Patient;
}

const statusOf = (patient: Patient) => getExtension(patient.extension, 'status');

function ownPatient({ state, account }: PatientCall, id: string | undefined) {
  const patient = patientIdsOf(account).includes(id ?? '') && state.patients[id!];
  if (patient) return patient;
  throw notYours();
}

/** Compares what is sent with everybody the hospitals know. `id` is absent for a new family member. */
function checkIdentity({ state, account }: PatientCall, sent: Patient, id?: string) {
  const { accounts, patients, confirmedBirthDates, confirmedNumbers } = state;
  const document = getIdentityDocument(sent);
  const number = getDocumentNumber(document);
  if (!number) return;
  const stored = id ? getIdentityDocument(patients[id]!) : undefined;
  // A renewed passport has a new number.
  const isLasting = document!.url !== 'passport' && stored?.url === document!.url;
  const known = isLasting ? getDocumentNumber(stored) : undefined;
  if (known && known !== number) {
    throw refusePatient(CODE_MAPPING.DIFFERENT_EMIRATE_ID, '', {
      title: { en: 'This is another ID', ar: 'هذه هوية مختلفة' },
      text: {
        en: 'The hospital has another ID number on record. Our team can change it for you.',
        ar: 'رقم الهوية المسجل لدى المستشفى مختلف. يمكن لفريقنا تعديله لك.',
      },
    });
  }
  const others = Object.values(patients).filter(
    patient => patient.id !== id && getIdentityNumber(patient) === number,
  );
  const own = patientIdsOf(account);
  const other = others.find(patient => own.includes(patient.id!)) ?? others[0];
  if (!other) return;
  if (own.includes(other.id!)) {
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
      en: 'The hospital is still checking this ID. We’ll let you know when it’s done.',
      ar: 'لا يزال المستشفى يتحقق من هذه الهوية. سنبلغك عند الانتهاء.',
    });
  }
  // Whoever sends the same once more has confirmed it.
  const birthDate = `${number} ${sent.birthDate}`;
  if (other.birthDate !== sent.birthDate && !confirmedBirthDates.includes(birthDate)) {
    confirmedBirthDates.push(birthDate);
    throw refusePatient(CODE_MAPPING.MISSMATCH_FOUND_IN_DATE_OF_BIRTH, '', {
      title: { en: 'Please check the date of birth', ar: 'يرجى التحقق من تاريخ الميلاد' },
      text: {
        en: 'The hospital has another date of birth for this ID./ Close this and correct it, or confirm that it is right.',
        ar: 'تاريخ الميلاد المسجل لهذه الهوية لدى المستشفى مختلف./ أغلق هذه الرسالة لتصحيحه، أو أكّد صحته.',
      },
    });
  }
  const otherNumber = telecomOf(other, 'phone') ?? '';
  if (
    Object.values(accounts).some(({ patientId, familyIds }) => [patientId, ...familyIds].includes(other.id!))
  ) {
    // Anybody can type an ID number. Its owner knows the mobile number by its end.
    const end = otherNumber && `xx-xxx-${otherNumber.slice(-4)}`;
    throw refusePatient(CODE_MAPPING.PATIENT_WITH_DIFFERENT_EMIRATES_ID, end, {
      title: { en: 'This ID has an account', ar: 'هذه الهوية لها حساب' },
      text: { en: 'It belongs to another mobile number.', ar: 'وهي مرتبطة برقم جوال آخر.' },
    });
  }
  // For somebody new the code was asked for by the account holder.
  const asking = [id, account.patientId];
  if (asking.some(patient => confirmedNumbers.includes(`${patient} ${otherNumber}`))) return;
  // A code goes to this number, so the screens need all of it.
  throw refusePatient(CODE_MAPPING.PATIENT_WITH_DIFFERENT_MOBILE_NUMBER, otherNumber, {
    title: { en: 'Another mobile number', ar: 'رقم جوال آخر' },
    text: {
      en: 'The hospital knows you by another mobile number. Please call us to change it.',
      ar: 'رقم جوالك المسجل لدى المستشفى مختلف. يرجى الاتصال بنا لتغييره.',
    },
  });
}

/** The fields of a verified profile whose changes are reviewed first. */
const reviewed = {
  updateName: ({ name }) => name?.[0] && [...(name[0].given ?? []), name[0].family].join(' '),
  updateDateOfBirth: ({ birthDate }) => birthDate,
  updateNationality: ({ extension }) => getExtension(extension, 'nationality')?.code,
} satisfies Partial<Record<ExtensionUrlWithField<'valueBoolean'>, (patient: Patient) => unknown>>;

/** Lays a sent record over the stored one; what the service alone decides stays as it was. */
function save(call: PatientCall, stored: Patient, sent: Patient) {
  const decidedHere = [
    'status',
    'isPrimary',
    'isKYCVerified',
    'completeProfile',
    'passwordCreated',
    'emailVerification',
    'Emirates_Id_Expired_Msg',
  ];
  const told = (sent.extension ?? []).filter(({ url }) => !decidedHere.includes(url));
  const { extension } = withExtensions(stored, told);
  const saved: Patient = { ...stored, ...sent, id: stored.id!, extension };
  setExtension(saved, 'nameInitials', getInitials(saved));
  keepPortrait(call, saved);
  call.state.patients[saved.id!] = saved;
  return saved;
}

/** Who confirms the account's own number by a code has no second one by that. */
const withoutOwnNumber = ({ account }: PatientCall, sent: Patient): Patient => ({
  ...sent,
  ...(sent.telecom && {
    telecom: sent.telecom.filter(({ system, value }) => system !== 'other' || value !== account.mobile),
  }),
});

/**
 * The e-mail address that is to open the account from now on, if it is another one. Whoever holds somebody's unlocked
 * phone could come back by it for ever, so it takes a code to the account's number, each time anew.
 */
function newAddress({ state, account }: PatientCall, id: string | undefined, sent: Patient) {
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

/** Tells the former address of it: whoever reads its mail may know nothing of the change. */
function changeAddress({ account, translate, sendMessage }: PatientCall, saved: Patient, email: string) {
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

/** Profiles of the account holder and the family. */
export const patients: Service = (doors, at) => {
  const address = at.BASE_URL + at.COMPLETE_PATIENT_PROIFLE_INFO;
  const theirs = doors.patients;

  // The list for a mobile number, or one person by a query.
  theirs.get(address, call => {
    const { state, account, query } = call;
    if (query._query) return bundle([present(call, ownPatient(call, query.userId))]);
    if (query.mobile !== account.mobile || (query.id && query.id !== account.id)) {
      throw refuse(403, { en: 'This is not your number.', ar: 'هذا الرقم لا يخصك.' });
    }
    return bundle(patientIdsOf(account).map(id => withoutDocumentPhotos(present(call, state.patients[id]!))));
  });

  theirs.get(`${address}:id`, call => present(call, ownPatient(call, call.pathParams.id)));

  // Completes a profile of the account, or adds a member of the family.
  theirs.post(address, call => {
    const { state, account } = call;
    const sent = withoutOwnNumber(call, patientIn(call.body));
    // Without an id only the relationship says that it isn't the account holder.
    const isNew = !sent.id && Boolean(getExtension(sent.extension, 'relationShip'));
    const known = isNew ? undefined : ownPatient(call, sent.id || account.patientId).id!;
    checkIdentity(call, sent, known);
    const email = newAddress(call, known, sent);
    const id = known ?? String((state.lastPatientNumber += 1));
    const saved = save(call, state.patients[id] ?? { resourceType: 'Patient', id }, sent);
    if (!known) {
      account.familyIds.push(id);
      setExtension(saved, 'isPrimary', false);
    }
    if (email) changeAddress(call, saved, email);
    markComplete(saved);
    return new Answer(201, withoutDocumentPhotos(present(call, saved)));
  });

  theirs.put(`${address}:id`, call => {
    const { account, translate } = call;
    const stored = ownPatient(call, call.pathParams.id);
    const sent = withoutOwnNumber(call, patientIn(call.body));
    checkIdentity(call, sent, stored.id);

    const isVerified = statusOf(stored) === USER_PROFILE_STATUS.VERIFIED;
    const changed = (Object.keys(reviewed) as (keyof typeof reviewed)[]).filter(field => {
      const value = reviewed[field](sent);
      return isVerified && value !== undefined && value !== reviewed[field](stored);
    });
    if (changed.length) {
      for (const field of changed) setExtension(stored, field, true);
      const answer = withoutDocumentPhotos(present(call, stored));
      const message = translate({
        en: 'We are checking your changes. This takes up to two working days.',
        ar: 'نتحقق من التغييرات. قد يستغرق ذلك يومي عمل.',
      });
      setExtension(answer, 'supportTicketCreated', true);
      setExtension(answer, 'supportTicketGeneratedMessage', message);
      return answer;
    }

    const email = newAddress(call, stored.id, sent);
    const saved = save(call, stored, sent);
    // The hospital hasn't seen a document of those whom it only knows by a number.
    const isIncomplete = statusOf(stored) === USER_PROFILE_STATUS.INCOMPLETE_PROFILE;
    if (stored.id !== account.patientId && isIncomplete && getIdentityNumber(saved)) markComplete(saved);
    if (email) changeAddress(call, saved, email);
    return withoutDocumentPhotos(present(call, saved));
  });

  // Without its holder's profile an account is gone.
  theirs.delete(`${address}:id`, call => {
    const { state, account } = call;
    const { id } = ownPatient(call, call.pathParams.id);
    if (id === account.patientId) {
      removeAccount(state, account);
    } else {
      account.familyIds = account.familyIds.filter(member => member !== id);
      removePatient(state, id!);
    }
    return new Answer(204);
  });

  // The hospitals know whoever has shown them a document.
  theirs.get(`${at.BASE_URL}${at.CHECK_PATIENT_IN_HIS_API}:id`, call => {
    const patient = ownPatient(call, call.pathParams.id);
    return bundle(getIdentityNumber(patient) ? [patient] : []);
  });
  theirs.get(at.BASE_URL + at.CHECK_PATIENT_IN_TAVRINHIS_API, call => {
    const userExistInTavrin = !!getIdentityNumber(ownPatient(call, call.query.userId));
    const known = { en: 'Our hospitals know you by your ID.', ar: 'تعرفك مستشفياتنا برقم هويتك.' };
    const unknown = {
      en: 'Our hospitals don’t have a file of yours yet.',
      ar: 'ليس لك ملف في مستشفياتنا بعد.',
    };
    return { userExistInTavrin, message: call.translate(userExistInTavrin ? known : unknown) };
  });
};
