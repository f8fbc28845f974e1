import type { Extension, Location, Practitioner } from 'fhir/r4';
import { createSelector } from 'reselect';
import { getValueFromType } from '@/base/helpers/fhir';
import { hasLists } from '@/base/helpers/json';
import type { RootState } from '@/base/store/state';
import type { FilterList } from '@/components/filters/keyedFilters';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { remove, get, post, type TokenRecord } from '@/server/network/send';
import { buildUrl, recordUrl, queryWithEmptyValues } from '@/server/network/url';
import type { CmsDoctorAttributes, DoctorItem, DoctorList, SpecialityItem } from './types';

const getBaseUrl = () => EndpointConst.BASE_URL;

/** The user's location, the search terms, and the page of the list. */
type DoctorListParams = Record<string, string | number | boolean | undefined>;

/** A doctor whom the patient has visited or marked as a favourite. */
export interface MyDoctor {
  id: string;
  doctorId: string;
  /** The family member who sees the doctor. */
  patientId?: string;
  order: number;
  /** The doctor accepts appointments. */
  active: boolean;
  visitType?: string;
  doctorName: string;
  speciality?: string;
  doctorImageUrlMobile?: string;
}

const fetchDoctors = (
  params: DoctorListParams,
  token: TokenRecord,
): Promise<{ data?: DoctorItem[]; totalSearchHits?: number }> =>
  get(buildUrl(getBaseUrl() + EndpointConst.GET_DOCTOR_LIST_API, params), token);

/** Reads a list of doctors from a URL that ends with a name, such as that of a speciality. */
const fetchDoctorsByName = (
  path: string,
  name: string,
  params: DoctorListParams,
  token: TokenRecord,
): Promise<DoctorList> => get(getBaseUrl() + recordUrl(path, name) + queryWithEmptyValues(params), token);

export const doctors = defineRequests('teleconsultant', {
  getDoctorFilter: {
    command: 'GET_DOCTOR_FILTER',
    slot: 'getDoctorFilter',
    async send(params: DoctorListParams | undefined, token): Promise<FilterList> {
      const url = getBaseUrl() + EndpointConst.GET_DOCTOR_FILTER_LIST_API + queryWithEmptyValues(params);
      const { status: _, ...list } = await get(url, token);
      return list;
    },
  },
  getDoctorList: { command: 'GET_DOCTOR_LIST', slot: 'getDoctorList', take: 'every', send: fetchDoctors },
  getPastDoctorsList: { command: 'GET_PAST_DOCTOR_LIST', slot: 'getPastDoctorsList', send: fetchDoctors },
  getMyDoctorList: {
    command: 'GET_MY_DOCTOR_LIST',
    slot: 'getMyDoctorList',
    send: (_: void, token): Promise<{ data?: { doctorList?: MyDoctor[] } }> =>
      get(getBaseUrl() + EndpointConst.GET_MY_DOCTOR_LIST_API, token),
    isValid: hasLists('data.doctorList'),
  },
  getSpecialityDoctorList: {
    command: 'GET_SPECIALITY_DOCTOR_LIST',
    slot: 'getSpecialityDoctorList',
    send: ({ speciality, ...params }: DoctorListParams & { speciality: string }, token) =>
      fetchDoctorsByName(EndpointConst.GET_SPECIALITY_DOCTOR_LIST_API, speciality, params, token),
  },
  getFacilityDoctorList: {
    command: 'GET_FACILITY_DOCTOR_LIST',
    slot: 'getFacilityDoctorList',
    send: (params: DoctorListParams & { facility: string; specificFacility?: string }, token) => {
      const facility = params.specificFacility || params.facility;
      return fetchDoctorsByName(EndpointConst.GET_FACILITY_DOCTOR_LIST_API, facility, params, token);
    },
  },
  getDoctorListSpeciality: {
    command: 'GET_DOCTOR_LIST_SPECIALITY',
    slot: 'getDoctorListSpeciality',
    send: ({ speciality, params }: { speciality: string; params: DoctorListParams }, token) =>
      fetchDoctorsByName(`${EndpointConst.GET_DOCTOR_LIST_SPECIALITY_API}/`, speciality, params, token),
  },
  getAllSpecialityList: {
    command: 'GET_ALL_SPECIALITY_LIST',
    slot: 'getAllSpecialityList',
    owner: 'everyone',
    send: (params: DoctorListParams | undefined, token): Promise<{ data?: SpecialityItem[] }> =>
      get(getBaseUrl() + EndpointConst.GET_ALL_SPECIALITY_LIST_API + queryWithEmptyValues(params), token),
  },
  addRemoveFavoriteDoctor: {
    command: 'ADD_REMOVE_DOCTOR',
    slot: 'addRemoveDoctor',
    // Both values are fields of the command itself, and not of `params`.
    send: (
      _: void,
      token,
      { doctorId, isAddDoctor }: { doctorId: string; isAddDoctor?: boolean },
    ): Promise<{ message?: string }> => {
      const url = `${getBaseUrl()}${recordUrl(EndpointConst.ADD_OR_REMOVE_DOCTOR_API, doctorId)}/favorite`;
      return isAddDoctor ? post(url, token) : remove(url, token);
    },
    selectForSender: ({ message }: { message?: string }) => message ?? '',
  },
  getDoctorDetails: {
    command: 'GET_DOCTOR_DETAILS',
    slot: 'doctorDetails',
    owner: 'everyone',
    send: (params: { doctorId: string }, token): Promise<{ entry?: { resource: Practitioner }[] }> =>
      get(buildUrl(getBaseUrl() + EndpointConst.GET_DOCTOR_DETAILS_API, params), token),
  },
  getCmsDoctorDetails: {
    command: 'GET_CMS_DOCTOR_DETAILS',
    slot: 'cmsDoctorDetails',
    send: (
      params: DoctorListParams & { doctorId: string },
      token,
    ): Promise<{ data?: { message?: string; doctorDetails?: { attributes?: CmsDoctorAttributes } } }> =>
      get(buildUrl(getBaseUrl() + EndpointConst.GET_CMS_DOCTOR_DETAILS_API, params), token),
  },
  getDoctorListFacility: {
    command: 'GET_DOCTOR_LIST_FACILITY',
    slot: 'getDoctorListFacility',
    send: (params: DoctorListParams & { q: string }, token): Promise<DoctorList> =>
      get(getBaseUrl() + EndpointConst.GET_DOCTOR_LIST_FACILITY_API + queryWithEmptyValues(params), token),
  },
});

export const {
  getDoctorFilter,
  getDoctorList,
  getMyDoctorList,
  getAllSpecialityList,
  addRemoveFavoriteDoctor,
  getCmsDoctorDetails,
  getDoctorListFacility,
} = doctors.commands;

const doctor = (state: RootState) => doctors.slots.getDoctorDetails(state).data?.entry?.[0]?.resource ?? null;

/** Unlike `getValueFromType`, this returns an empty text if the extension exists without a text. */
const getExtensionText = (extensions: Extension[] | undefined, url: string) =>
  getValueFromType(extensions, url) ?? '';

const toClinic = ({ extension, name, address, position, telecom }: Location) => ({
  clinicImage: getExtensionText(extension, 'photo'),
  clinicName: name ?? '',
  type: getExtensionText(extension, 'clinicType'),
  address: address?.text?.replace(/\r?\n/, '') ?? '',
  location: position,
  distance: getExtensionText(extension, 'distance'),
  area: getExtensionText(extension, 'area'),
  thumbnailURL: getExtensionText(extension, 'thumbnailURL'),
  phone: telecom?.find(({ system }) => system === 'phone')?.value,
});

/**
 * The doctor whose details were last read, as a clinical record.
 * @public
 */
export const doctorDetailsSelector = () => doctor;

/**
 * The clinics of the doctor whose details were last read.
 * @public
 */
export const clinicDataSelector = () =>
  createSelector(doctor, doctorRecord => ((doctorRecord?.contained ?? []) as Location[]).map(toClinic));

/**
 * One of the texts of `CONSULTATION_TYPE`, or an empty one.
 * @public
 */
export const doctorConsultationType = () => (state: RootState) =>
  getExtensionText(doctor(state)?.extension, 'consultationType');
