import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get } from '@/server/network/send';

/** Whether a member can have a consultation of the programme now, with texts about the member. */
export interface Eligibility {
  bookAppointmentEligibility?: boolean;
  /** The member has had no consultation yet. */
  newCdmPatient?: boolean;
  diagnoses?: string;
  cdmHomeScreenText?: string;
}

export interface ProgrammeService {
  title?: string;
  description?: string;
  /** The URL of a picture. */
  imageLink?: string;
}

/** What the programme offers a member. */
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
  /** The id of the visit's record, which contains the prescription and the lab results. */
  prescriptionId?: string;
}

/** The member's progress in the programme. */
export interface Progress {
  progressPercentage?: number;
  displayHealthFeed?: boolean;
  appointments?: ProgrammeVisit[] | null;
}

interface Member {
  /** The account holder. */
  userId: string;
}

const getUrl = ({ userId }: Member, path: string) =>
  `${EndpointConst.BASE_URL}${EndpointConst.APPOINTMENT_SERVICE_REST_URL}/${encodeURIComponent(userId)}/${path}`;

export const programme = defineRequests(['teleconsultant', 'velmocore'], {
  checkCDMAppointmentEligibility: {
    command: 'CHECK_CDM_APPOINTMENT_ELIGIBILITY',
    slot: 'checkCdmAppointmentEligibility',
    send: (member: Member, token): Promise<Eligibility> =>
      get(getUrl(member, 'checkCdmAppointmentEligibility'), token),
  },
  cdmServices: {
    command: 'CDM_SERVICES',
    slot: 'cdmServices',
    showsLoader: false,
    send: (member: Member, token): Promise<CarePlan> => get(getUrl(member, 'cdmServices'), token),
  },
  getCDMAppointmentDetails: {
    command: 'GET_CDM_APPOINTMENT_DETAILS',
    slot: 'getCdmAppointmentDetails',
    showsLoader: false,
    send: (member: Member, token): Promise<{ body?: Progress }> =>
      get(getUrl(member, 'cdmAppointmentDetails'), token),
    select: ({ body = {} }: { body?: Progress }) => body,
  },
});

export const { checkCDMAppointmentEligibility, cdmServices, getCDMAppointmentDetails } = programme.commands;
