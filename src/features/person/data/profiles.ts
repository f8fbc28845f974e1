import type { Patient } from 'fhir/r4';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post, put, remove } from '@/server/network/send';
import { recordUrl, queryWithEmptyValues } from '@/server/network/url';
import type { ProfileEntry } from '@/server/session/profileEntry';

type Saved = Patient & { status: number };
type Bundle = { entry?: ProfileEntry[] };

/** A person whom a hospital has under the account's mobile number, and who isn't in the account's family yet. */
export interface HospitalProfile {
  hisSystemId: string;
  firstName?: string;
  nameInitials?: string;
  photo?: string;
  gender?: string;
  dateOfBirth?: string;
}

/**
 * The account holder's decision about a person in the hospital's records: a relative, with the relationship, or a
 * stranger.
 */
export type HospitalProfileDecision = HospitalProfile & { isSelectedProfile: boolean; relationship?: string };

/** Either a search, named by "_query", or the profile with this id. */
type PatientProfileParams = { userId: string; _query?: string; resourceType?: 'Patient' };

const getProfileUrl = (id: string | undefined) =>
  recordUrl(EndpointConst.BASE_URL + EndpointConst.COMPLETE_PATIENT_PROIFLE_INFO, id);

/** Requests for the records of the account holder and the family, and of guests at a checkout. */
export const profiles = defineRequests('velmocore', {
  completeProfile: {
    command: 'COMPLETE_PROFILE',
    slot: 'completeProfileApi',
    send: (patient: Patient, token): Promise<Saved> =>
      post(EndpointConst.BASE_URL + EndpointConst.COMPLETE_PATIENT_PROIFLE_INFO, token, patient),
  },
  getPatientProfile: {
    command: 'GET_PATIENT_PROFILE',
    slot: 'patientProfile',
    take: 'every',
    showsLoader: true,
    send: (params: PatientProfileParams, token): Promise<Saved & Bundle> =>
      get(
        '_query' in params
          ? EndpointConst.BASE_URL +
              EndpointConst.COMPLETE_PATIENT_PROIFLE_INFO +
              queryWithEmptyValues(params)
          : getProfileUrl(params.userId),
        token,
      ),
  },
  getPatientProfileList: {
    command: 'GET_PATIENT_PROFILE_LIST',
    slot: 'patientProfileList',
    take: 'every',
    showsLoader: true,
    // The phone number is a field of the command instead of its `params`, and already encoded.
    send: (_, token, { phone }: { phone: string }): Promise<Bundle> =>
      get(EndpointConst.BASE_URL + EndpointConst.GET_PATIENT_PROIFLE_LIST + phone, token),
  },
  editProfile: {
    command: 'EDIT_PROFILE',
    send: (patient: Patient, token): Promise<Saved> => put(getProfileUrl(patient.id), token, patient),
  },
  deleteProfile: {
    command: 'DELETE_PROFILE',
    slot: 'deleteProfile',
    send: (params: { id: string }, token) => remove(getProfileUrl(params.id), token, params),
    selectForStore: () => ({}),
  },
  checkPatientInHis: {
    command: 'CHECK_PATIENT_IN_HIS',
    slot: 'checkPatientInHis',
    send: ({ userId }: { userId: string }, token): Promise<Bundle> =>
      get(recordUrl(EndpointConst.BASE_URL + EndpointConst.CHECK_PATIENT_IN_HIS_API, userId), token),
  },
  checkPatientInTavrinHis: {
    command: 'CHECK_PATIENT_IN_TAVRINHIS',
    slot: 'checkPatientInTavrinHis',
    keepsDataOnFailure: true,
    send: (params: { userId?: string }, token) =>
      get<{ userExistInTavrin?: boolean; message?: string }>(
        `${EndpointConst.BASE_URL}${EndpointConst.CHECK_PATIENT_IN_TAVRINHIS_API}/${queryWithEmptyValues(params)}`,
        token,
      ),
  },
  familyMember: {
    command: 'FAMILY_MEMBER',
    slot: 'familyMember',
    showsLoader: true,
    // Here, too, the phone number is a field of the command.
    send: (_, token, { mobile }: { mobile: string }): Promise<{ body?: HospitalProfile[] }> =>
      get(EndpointConst.FAMILY_MEMBER + mobile, token),
  },
  addFamilyMember: {
    command: 'ADD_FAMILY_MEMBER',
    slot: 'addFamilyMember',
    send: (
      { id, body }: { id: string; body: HospitalProfileDecision[] },
      token,
    ): Promise<{ body?: { id: string }[] }> =>
      post(
        `${recordUrl(EndpointConst.BASE_URL + EndpointConst.ADD_MEMBERS, id)}/${EndpointConst.ASSOCIATED_PROFILE}`,
        token,
        body,
      ),
  },
  guestCheckoutRegister: {
    command: 'GUEST_CHECKOUT_REGISTER',
    slot: 'guestCheckoutRegister',
    send: (guest: object, token) =>
      post(EndpointConst.API_PELLIO_URL + EndpointConst.GUEST_CHECKOUT_REGISTER, token, guest),
  },
  guestCheckoutAddUserInfo: {
    command: 'GUEST_CHECKOUT_ADD_USER_INFO',
    send: ({ params: { id, data } }: { params: { id: string; data: object } }, token) =>
      put(recordUrl(EndpointConst.API_PELLIO_URL + EndpointConst.IDENTITY_SERVICE_BASE_URL, id), token, data),
  },
  getGuestUserRegistrationStatus: {
    command: 'GET_GUEST_USER_REGISTRATION_STATUS',
    send: ({ userId }: { userId: string }, token) =>
      get(recordUrl(EndpointConst.BASE_URL + EndpointConst.IDENTITY_SERVICE_BASE_URL, userId), token),
  },
});

export const {
  completeProfile,
  getPatientProfile,
  getPatientProfileList,
  editProfile,
  deleteProfile,
  checkPatientInHis,
  checkPatientInTavrinHis,
  familyMember,
  addFamilyMember,
} = profiles.commands;
