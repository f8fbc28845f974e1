import type { Extension, Location, Practitioner } from 'fhir/r4';
import { hasLists } from '@/base/helpers/json';
import { createSelector } from 'reselect';
import { getValueFromType } from '@/base/helpers/fhir';
import type { RootState } from '@/base/store/state';
import { buildUrl, recordUrl, queryWithEmptyValues } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { remove, get, post, type TokenRecord } from '@/server/network/send';
import type { FilterList } from '@/components/filters/keyedFilters';
import type { CmsDoctorAttributes, DoctorItem, DoctorList, SpecialityItem } from './types';

const base = () => EndpointConst.BASE_URL;

/** Where somebody is, what is searched for, and which page. */
type Wanted = Record<string, string | number | boolean | undefined>;

/** A doctor whom somebody has seen or marked. */
export interface OwnDoctor {
  id: string;
  doctorId: string;
  /** The member of the family who sees them. */
  patientId?: string;
  order: number;
  /** Takes appointments. */
  active: boolean;
  visitType?: string;
  doctorName: string;
  speciality?: string;
  doctorImageUrlMobile?: string;
}

const listed = (
  wanted: Wanted,
  token: TokenRecord,
): Promise<{ data?: DoctorItem[]; totalSearchHits?: number }> =>
  get(buildUrl(base() + EndpointConst.GET_DOCTOR_LIST_API, wanted), token);

/** The doctors under an address that ends with what they have in common. */
const listedBy = (address: string, name: string, wanted: Wanted, token: TokenRecord): Promise<DoctorList> =>
  get(base() + recordUrl(address, name) + queryWithEmptyValues(wanted), token);

export const doctors = defineRequests('teleconsultant', {
  getDoctorFilter: {
    command: 'GET_DOCTOR_FILTER',
    slot: 'getDoctorFilter',
    async send(wanted: Wanted | undefined, token): Promise<FilterList> {
      const address = base() + EndpointConst.GET_DOCTOR_FILTER_LIST_API + queryWithEmptyValues(wanted);
      const { status: _, ...list } = await get(address, token);
      return list;
    },
  },
  getDoctorList: { command: 'GET_DOCTOR_LIST', slot: 'getDoctorList', take: 'every', send: listed },
  getPastDoctorsList: { command: 'GET_PAST_DOCTOR_LIST', slot: 'getPastDoctorsList', send: listed },
  getMyDoctorList: {
    command: 'GET_MY_DOCTOR_LIST',
    slot: 'getMyDoctorList',
    send: (_: void, token): Promise<{ data?: { doctorList?: OwnDoctor[] } }> =>
      get(base() + EndpointConst.GET_MY_DOCTOR_LIST_API, token),
    isValid: hasLists('data.doctorList'),
  },
  getSpecialityDoctorList: {
    command: 'GET_SPECIALITY_DOCTOR_LIST',
    slot: 'getSpecialityDoctorList',
    send: ({ speciality, ...wanted }: Wanted & { speciality: string }, token) =>
      listedBy(EndpointConst.GET_SPECIALITY_DOCTOR_LIST_API, speciality, wanted, token),
  },
  getFacilityDoctorList: {
    command: 'GET_FACILITY_DOCTOR_LIST',
    slot: 'getFacilityDoctorList',
    send: (wanted: Wanted & { facility: string; specificFacility?: string }, token) => {
      const facility = wanted.specificFacility || wanted.facility;
      return listedBy(EndpointConst.GET_FACILITY_DOCTOR_LIST_API, facility, wanted, token);
    },
  },
  getDoctorListSpeciality: {
    command: 'GET_DOCTOR_LIST_SPECIALITY',
    slot: 'getDoctorListSpeciality',
    send: ({ speciality, params }: { speciality: string; params: Wanted }, token) =>
      listedBy(`${EndpointConst.GET_DOCTOR_LIST_SPECIALITY_API}/`, speciality, params, token),
  },
  getAllSpecialityList: {
    command: 'GET_ALL_SPECIALITY_LIST',
    slot: 'getAllSpecialityList',
    owner: 'everyone',
    send: (wanted: Wanted | undefined, token): Promise<{ data?: SpecialityItem[] }> =>
      get(base() + EndpointConst.GET_ALL_SPECIALITY_LIST_API + queryWithEmptyValues(wanted), token),
  },
  addRemoveFavoriteDoctor: {
    command: 'ADD_REMOVE_DOCTOR',
    slot: 'addRemoveDoctor',
    // Both stand in the command itself.
    send: (
      _: void,
      token,
      { doctorId, isAddDoctor }: { doctorId: string; isAddDoctor?: boolean },
    ): Promise<{ message?: string }> => {
      const address = `${base()}${recordUrl(EndpointConst.ADD_OR_REMOVE_DOCTOR_API, doctorId)}/favorite`;
      return isAddDoctor ? post(address, token) : remove(address, token);
    },
    selectForSender: ({ message }: { message?: string }) => message ?? '',
  },
  getDoctorDetails: {
    command: 'GET_DOCTOR_DETAILS',
    slot: 'doctorDetails',
    owner: 'everyone',
    send: (wanted: { doctorId: string }, token): Promise<{ entry?: { resource: Practitioner }[] }> =>
      get(buildUrl(base() + EndpointConst.GET_DOCTOR_DETAILS_API, wanted), token),
  },
  getCmsDoctorDetails: {
    command: 'GET_CMS_DOCTOR_DETAILS',
    slot: 'cmsDoctorDetails',
    send: (
      wanted: Wanted & { doctorId: string },
      token,
    ): Promise<{ data?: { message?: string; doctorDetails?: { attributes?: CmsDoctorAttributes } } }> =>
      get(buildUrl(base() + EndpointConst.GET_CMS_DOCTOR_DETAILS_API, wanted), token),
  },
  getDoctorListFacility: {
    command: 'GET_DOCTOR_LIST_FACILITY',
    slot: 'getDoctorListFacility',
    send: (wanted: Wanted & { q: string }, token): Promise<DoctorList> =>
      get(base() + EndpointConst.GET_DOCTOR_LIST_FACILITY_API + queryWithEmptyValues(wanted), token),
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

/** Unlike `getValueFromType`, this returns an empty text if the extension is there without one. */
const textAt = (extensions: Extension[] | undefined, url: string) => getValueFromType(extensions, url) ?? '';

const toClinic = ({ extension, name, address, position, telecom }: Location) => ({
  clinicImage: textAt(extension, 'photo'),
  clinicName: name ?? '',
  type: textAt(extension, 'clinicType'),
  address: address?.text?.replace(/\r?\n/, '') ?? '',
  location: position,
  distance: textAt(extension, 'distance'),
  area: textAt(extension, 'area'),
  thumbnailURL: textAt(extension, 'thumbnailURL'),
  phone: telecom?.find(({ system }) => system === 'phone')?.value,
});

/**
 * The doctor whose details were last read, as a clinical record.
 * @public
 */
export const doctorDetailsSelector = () => doctor;

/**
 * The clinics of that doctor.
 * @public
 */
export const clinicDataSelector = () =>
  createSelector(doctor, found => ((found?.contained ?? []) as Location[]).map(toClinic));

/**
 * One of the texts of `CONSULTATION_TYPE`, or an empty one.
 * @public
 */
export const doctorConsultationType = () => (state: RootState) =>
  textAt(doctor(state)?.extension, 'consultationType');
