import { buildUrl, recordAt, wholeQuery } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { remove, get, post } from '@/server/network/send';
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

export const doctors = requests('teleconsultant', {
  getDoctorFilter: {
    command: 'GET_DOCTOR_FILTER',
    signal: 'GET_DOCTOR_FILTER_API',
    async send(wanted: Wanted | undefined, token): Promise<FilterList> {
      const address = base() + EndpointConst.GET_DOCTOR_FILTER_LIST_API + wholeQuery(wanted);
      const { status: _, ...list } = await get(address, token);
      return list;
    },
  },
  getDoctorList: {
    command: 'GET_DOCTOR_LIST',
    signal: 'GET_DOCTOR_LIST_API',
    slot: 'getDoctorList',
    serve: 'every',
    send: (wanted: Wanted, token): Promise<{ data?: DoctorItem[]; totalSearchHits?: number }> =>
      get(buildUrl(base() + EndpointConst.GET_DOCTOR_LIST_API, wanted), token),
  },
  getMyDoctorList: {
    command: 'GET_MY_DOCTOR_LIST',
    signal: 'GET_MY_DOCTOR_LIST_API',
    slot: 'getMyDoctorList',
    send: (_: void, token): Promise<{ data?: { doctorList?: OwnDoctor[] } }> =>
      get(base() + EndpointConst.GET_MY_DOCTOR_LIST_API, token),
  },
  getAllSpecialityList: {
    command: 'GET_ALL_SPECIALITY_LIST',
    signal: 'GET_ALL_SPECIALITY_LIST_API',
    slot: 'getAllSpecialityList',
    owner: 'everyone',
    send: (wanted: Wanted | undefined, token): Promise<{ data?: SpecialityItem[] }> =>
      get(base() + EndpointConst.GET_ALL_SPECIALITY_LIST_API + wholeQuery(wanted), token),
  },
  addRemoveFavoriteDoctor: {
    command: 'ADD_REMOVE_DOCTOR',
    signal: 'ADD_REMOVE_DOCTOR_API',
    slot: 'addRemoveDoctor',
    send: (
      { doctorId, isAddDoctor }: { doctorId: string; isAddDoctor: boolean },
      token,
    ): Promise<{ message?: string }> => {
      const address = `${base()}${recordAt(EndpointConst.ADD_OR_REMOVE_DOCTOR_API, doctorId)}/favorite`;
      return isAddDoctor ? post(address, token) : remove(address, token);
    },
    gives: ({ message = '' }: { message?: string }) => message,
  },
  getCmsDoctorDetails: {
    command: 'GET_CMS_DOCTOR_DETAILS',
    signal: 'GET_CMS_DOCTOR_DETAILS_API',
    slot: 'cmsDoctorDetails',
    send: (
      wanted: Wanted & { doctorId: string },
      token,
    ): Promise<{ data?: { message?: string; doctorDetails?: { attributes?: CmsDoctorAttributes } } }> =>
      get(buildUrl(base() + EndpointConst.GET_CMS_DOCTOR_DETAILS_API, wanted), token),
  },
  getDoctorListFacility: {
    command: 'GET_DOCTOR_LIST_FACILITY',
    signal: 'GET_DOCTOR_LIST_FACILITY_API',
    slot: 'getDoctorListFacility',
    send: (wanted: Wanted & { q: string }, token): Promise<DoctorList> =>
      get(base() + EndpointConst.GET_DOCTOR_LIST_FACILITY_API + wholeQuery(wanted), token),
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
