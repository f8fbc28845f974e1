/*
 * Defines two requests about laboratory results: one reads the summary of a patient's visits, the
 * other marks a report as viewed. Both build their address from the same patient URL. The summary
 * ends up in its own slot of the store, where the selector reads it.
 */
import { hasLists } from '@/base/helpers/json';
import type { RootState } from '@/base/store/state';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, put } from '@/server/network/send';
import { recordUrl } from '@/server/network/url';

/** The number of available results for each visit to the laboratory. */
export interface LabSummary {
  body?: {
    patientId: string;
    appointments?: {
      encounterId?: string;
      doctorId?: string;
      doctorName?: string;
      speciality?: string;
      /**
       * The request refers to `labResults.summary` and to the lists by their paths as text, so a
       * renamed field has to be changed there too.
       */
      labResults: {
        userRecordId: string;
        summary: {
          availableLabRecordsCount: number;
          totalLabRecordsCount: number;
          isLabReportsViewed?: boolean;
        };
      };
    }[];
  }[];
}

const getUrl = (path: string) => EndpointConst.BASE_URL + path;
/**
 * The slash at the end matters: `summary` is appended directly, and the other request adds the
 * record ID to this URL.
 */
const getLabsUrl = (patientId: string) =>
  `${recordUrl(getUrl(`${EndpointConst.APPOINTMENT_SERVICE_REST_URL}/`), patientId)}/${EndpointConst.LAB_REPORT_HOME}/`;

const labs = defineRequests('teleconsultant', {
  getLabsOnHomeSummary: {
    command: 'LABS_ON_HOME_SUMMARY',
    slot: 'labsOnHomeSummary',
    showsLoader: false,
    owner: 'patient',
    keepsDataOnFailure: true,
    isValid: hasLists('body', 'body.appointments'),
    requiredFields: 'body[].appointments[].labResults.summary',
    send: ({ patientId }: { patientId: string }, token): Promise<LabSummary> =>
      get(`${getLabsUrl(patientId)}summary`, token),
  },
  updateLabsOnHomeMarkReport: {
    command: 'LABS_ON_HOME_MARK_REPORT',
    slot: 'labsOnHomeMarkReportViewd',
    take: 'every',
    send: (
      { patientId, userRecordId }: { patientId: string; userRecordId: string },
      token,
    ): Promise<unknown> => put(recordUrl(getLabsUrl(patientId), userRecordId), token),
  },
});

export const { getLabsOnHomeSummary, updateLabsOnHomeMarkReport } = labs.commands;

/**
 * Returns the whole answer including `body`, not the list of visits.
 */
export const labSummarySelector = (state: RootState) => labs.slots.getLabsOnHomeSummary(state).data;
