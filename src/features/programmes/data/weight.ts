import { customerHeader } from '@/features/pharmacy/data/catalogueAddress';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post, put } from '@/server/network/send';
import { recordUrl } from '@/server/network/url';

/** A video visit of the weight programme. The list of appointments doesn't contain these visits. */
export interface WeightVisit {
  patientName?: string;
  startTime?: string;
  /** The doctor has prescribed the products. The server misspells this name. */
  isPrescritptionAllowed?: boolean;
}

interface Answer {
  body?: WeightVisit;
}

/** The result of the visit, for the cart with the products. */
interface ConsultationStatus {
  intents: { sku: string; isPrescribed: boolean }[];
  isPrescribed: boolean;
  consultationType: 'Online';
  consultationStatus: boolean;
  appointment: null;
}

const getUrl = (path: string) => EndpointConst.BASE_URL + path;

export const weight = defineRequests(['teleconsultant', 'velmocore'], {
  postShadowAppointmentDetails: {
    command: 'POST_SHADOW_APPOINTMENT_DETAILS',
    send: (details: object, token) => post(getUrl(EndpointConst.SHADOW_APPOINTMENT), token, details),
  },
  getShadowAppointmentDetails: {
    command: 'GET_SHADOW_APPOINTMENT_DETAILS',
    showsLoader: true,
    send: (id: string, token): Promise<Answer> =>
      get(recordUrl(getUrl(EndpointConst.SHADOW_APPOINTMENT), id), token),
    select: ({ body }: Answer) => (body && Object.keys(body).length ? body : undefined),
  },
  updateAppointmentStatus: {
    command: 'UPDATE_APPOINTMENT_STATUS',
    showsLoader: true,
    // `id` is the id of the cart.
    send: (
      status: ConsultationStatus,
      token,
      { id, userId }: { id: string; userId?: string },
    ): Promise<object> =>
      put(
        recordUrl(`${getUrl(EndpointConst.CONSULTATION_STATUS)}/`, id),
        token,
        status,
        customerHeader(userId),
      ),
  },
});

export const { getShadowAppointmentDetails, updateAppointmentStatus } = weight.commands;
