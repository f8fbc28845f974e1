import { hasLists } from '@/base/helpers/json';
import type { RootState } from '@/base/store/state';
import { recordAt } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get, put } from '@/server/network/send';

/** How many results of each visit to the laboratory are there. */
export interface LabSummary {
  body?: {
    patientId: string;
    appointments?: {
      encounterId?: string;
      doctorId?: string;
      doctorName?: string;
      speciality?: string;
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

const at = (path: string) => EndpointConst.BASE_URL + path;
const labsOf = (patientId: string) =>
  `${recordAt(at(`${EndpointConst.APPOINTMENT_SERVICE_REST_URL}/`), patientId)}/${EndpointConst.LAB_REPORT_HOME}/`;

const labs = requests('teleconsultant', {
  getLabsOnHomeSummary: {
    command: 'LABS_ON_HOME_SUMMARY',
    slot: 'labsOnHomeSummary',
    showsLoader: false,
    owner: 'patient',
    keepsLast: true,
    accepts: hasLists('body', 'body.appointments'),
    needs: 'body[].appointments[].labResults.summary',
    send: ({ patientId }: { patientId: string }, token): Promise<LabSummary> =>
      get(`${labsOf(patientId)}summary`, token),
  },
  updateLabsOnHomeMarkReport: {
    command: 'LABS_ON_HOME_MARK_REPORT',
    slot: 'labsOnHomeMarkReportViewd',
    serve: 'every',
    send: (
      { patientId, userRecordId }: { patientId: string; userRecordId: string },
      token,
    ): Promise<unknown> => put(recordAt(labsOf(patientId), userRecordId), token),
  },
});

export const { getLabsOnHomeSummary, updateLabsOnHomeMarkReport } = labs.commands;

export const labSummarySelector = (state: RootState) => labs.slots.getLabsOnHomeSummary(state).data;
