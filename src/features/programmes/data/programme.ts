import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get } from '@/server/network/send';

/** Whether a member may have a consultation of the programme now, and what is said of them. */
export interface Eligibility {
  bookAppointmentEligibility?: boolean;
  /** Has had no consultation yet. */
  newCdmPatient?: boolean;
  diagnoses?: string;
  cdmHomeScreenText?: string;
}

export interface ProgrammeService {
  title?: string;
  description?: string;
  /** The address of a picture. */
  imageLink?: string;
}

/** What the programme gives a member. */
export interface CarePlan {
  services?: ProgrammeService[] | null;
  programValidityText?: string;
  bookAppointmentEligibility?: boolean;
  nextPossibleAppointmentDate?: string;
  nextPossibleAppointmentDays?: number;
  supportNumber?: string;
  header?: { title1?: string; title2?: string; des?: string };
}

export interface ProgrammeVisit {
  appointmentQmxId?: string;
  doctorName?: string;
  doctorImageMobile?: string;
  speciality?: string;
  /** The record of the visit: its prescription and its lab results. */
  prescriptionId?: string;
}

/** How far a member has come. */
export interface Progress {
  progressPercentage?: number;
  displayHealthFeed?: boolean;
  appointments?: ProgrammeVisit[] | null;
}

interface Member {
  /** The account holder. */
  userId: string;
}

const ofMember = ({ userId }: Member, path: string) =>
  `${EndpointConst.BASE_URL}${EndpointConst.APPOINTMENT_SERVICE_REST_URL}/${encodeURIComponent(userId)}/${path}`;

export const programme = defineRequests(['teleconsultant', 'velmocore'], {
  checkCDMAppointmentEligibility: {
    command: 'CHECK_CDM_APPOINTMENT_ELIGIBILITY',
    slot: 'checkCdmAppointmentEligibility',
    send: (member: Member, token): Promise<Eligibility> =>
      get(ofMember(member, 'checkCdmAppointmentEligibility'), token),
  },
  cdmServices: {
    command: 'CDM_SERVICES',
    slot: 'cdmServices',
    showsLoader: false,
    send: (member: Member, token): Promise<CarePlan> => get(ofMember(member, 'cdmServices'), token),
  },
  getCDMAppointmentDetails: {
    command: 'GET_CDM_APPOINTMENT_DETAILS',
    slot: 'getCdmAppointmentDetails',
    showsLoader: false,
    send: (member: Member, token): Promise<{ body?: Progress }> =>
      get(ofMember(member, 'cdmAppointmentDetails'), token),
    select: ({ body = {} }: { body?: Progress }) => body,
  },
});

export const { checkCDMAppointmentEligibility, cdmServices, getCDMAppointmentDetails } = programme.commands;
