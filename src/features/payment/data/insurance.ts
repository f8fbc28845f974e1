import type { Bundle, Coverage as FhirCoverage, Meta } from 'fhir/r4';
import { createSelector } from 'reselect';
import type { RootState } from '@/base/store/state';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post, put, remove } from '@/server/network/send';
import { recordUrl, queryWithEmptyValues } from '@/server/network/url';

/** An insurance card. */
export interface Coverage extends Omit<FhirCoverage, 'subscriberId' | 'payor'> {
  subscriberId?: { value?: string };
  payor?: FhirCoverage['payor'] | FhirCoverage['payor'][number];
}

export interface InsuranceProvider {
  insuranceId?: string;
  name: string;
  network?: string;
}

/** Whose insurance cards are requested, and for which visit. */
export interface InsuranceQuery {
  patient?: string;
  practitioner?: string;
  appointmentMode?: 'In-Person' | 'Online';
  /** The doctor's page names a clinic by its `qmxId`, the checkout by its registration number. */
  facilityId?: string;
}

/** Whether a clinic takes the patient's insurance. */
export interface InsuranceCover {
  facilityId: string;
  covered: boolean;
  insuranceId?: string;
}

/** The extension "message" in `meta` is shown to the patient. */
interface UpdateAnswer {
  status?: number;
  meta?: Meta;
}
type CardList = Omit<Bundle, 'entry'> & { entry?: { resource: Coverage }[] };

const getServiceUrl = () => EndpointConst.BASE_URL + EndpointConst.GET_PATIENTS_INSURANCE;
const getCardUrl = (id?: string) => recordUrl(`${getServiceUrl()}/`, id);

export const insurance = defineRequests(['teleconsultant', 'velmocore'], {
  getPatientsAllInsurance: {
    command: 'GET_PATIENTS_ALL_INSURANCE',
    slot: 'patientsAllInsurance',
    owner: 'patient',
    take: 'every',
    send: (params: InsuranceQuery, token): Promise<CardList> =>
      get(getServiceUrl() + queryWithEmptyValues(params), token),
  },
  getInsuranceProviders: {
    command: 'GET_INSURANCE_PROVIDERS',
    slot: 'allInsuranceProviders',
    selectForStore: () => ({}),
    send: (_: void, token): Promise<{ data?: InsuranceProvider[] }> =>
      get(`${getServiceUrl()}/providers`, token),
    selectForSender: ({ data }: { data?: InsuranceProvider[] }) => data ?? [],
  },
  addNewInsurance: {
    command: 'ADD_NEW_INSURANCE',
    slot: 'addNewInsurance',
    owner: 'patient',
    send: (card: Partial<Coverage>, token): Promise<Coverage> => post(getServiceUrl(), token, card),
  },
  addInsuranceForEmiratesId: {
    command: 'ADD_INSURANCE_EMIRATES',
    slot: 'addInsuranceForEmiratesId',
    owner: 'patient',
    send: (holder: { userId: string; emiratesId: string; expiryDate?: string }, token): Promise<Coverage> =>
      post(`${getServiceUrl()}/emirates`, token, holder),
  },
  updateInsurance: {
    command: 'UPDATE_INSURANCE',
    slot: 'updateInsurance',
    owner: 'patient',
    send: ({ id, data }: { id: string; data: Coverage }, token): Promise<UpdateAnswer> =>
      put(getCardUrl(id), token, data),
  },
  deleteInsurance: {
    command: 'DELETE_INSURANCE',
    slot: 'deleteInsurance',
    owner: 'patient',
    send: ({ id }: { id: string }, token): Promise<{ status?: number; data?: { status?: number } }> =>
      remove(getCardUrl(id), token),
  },
  makeItDefaultInsurance: {
    command: 'MAKE_IT_DEFAULT_INSURANCE',
    send: (
      card: { resourceType: 'Coverage'; id: string; policyHolder: object },
      token,
    ): Promise<UpdateAnswer> => put(`${getCardUrl(card.id)}/default`, token, card),
  },
  getFacilityInsuranceMapping: {
    command: 'GET_FACILITY_INSURANCE_MAPPING',
    slot: 'getfacilityInsuranceMapping',
    owner: 'patient',
    send: (
      {
        facilityIds,
        ...rest
      }: {
        userId: string;
        facilityIds?: string | readonly string[];
        consultationType: 'online' | 'offline';
        doctorId: string;
      },
      token,
    ): Promise<{ data?: { insuranceMapping?: InsuranceCover[] } }> => {
      const { userId, consultationType, doctorId } = rest;
      const query = { userId, facilityId: [facilityIds ?? []].flat().join(), consultationType, doctorId };
      return get(
        EndpointConst.BASE_URL + EndpointConst.GET_FACILITY_INSURANCE_MAPPING + queryWithEmptyValues(query),
        token,
      );
    },
  },
});

export const {
  getPatientsAllInsurance,
  getInsuranceProviders,
  addNewInsurance,
  addInsuranceForEmiratesId,
  updateInsurance,
  deleteInsurance,
  makeItDefaultInsurance,
  getFacilityInsuranceMapping,
} = insurance.commands;

/**
 * The insurance cards that were last read, none of them chosen yet.
 * @public
 */
export const allInsuranceSelector = () =>
  createSelector(
    (state: RootState) => insurance.slots.getPatientsAllInsurance(state).data?.entry,
    (entry = []) => entry.map(card => ({ ...card, isSelected: false })),
  );
