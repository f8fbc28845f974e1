import { sendRequest } from '@/server/network/sendRequest';
import { PAGE_SIZE, useInfiniteQuery } from '@/server/network/useInfiniteQuery';
import { getAllRecordsInList, getMyRecords } from '../../data/records';
import { recordOfVisit } from './recordOfVisit';
import { kindOf, type RecordTab } from './tabs';

interface RecordsOptions {
  patientId: string;
  tab: RecordTab;
  /** How far back the list by months goes. 0 means all time. Missing for the usual list. */
  months?: number;
}

/** The records of one patient, the latest first. */
export const useRecords = (options: RecordsOptions) =>
  useInfiniteQuery(
    options,
    async ({ patientId, tab, months }, page) => {
      if (months === undefined) {
        const reqParams = { offset: page, count: PAGE_SIZE };
        return sendRequest(getAllRecordsInList, {
          params: { patientId, recordType: kindOf(tab), reqParams },
          showLoader: false,
        });
      }
      const visits = await sendRequest(getMyRecords, {
        params: {
          patientId,
          requiredMonths: months,
          pageSize: PAGE_SIZE,
          pageNumber: page,
          serviceType: tab,
        },
        showLoader: false,
      });
      return visits.map(recordOfVisit);
    },
    // In the care programme, a visit's prescription and its lab report can have the same id.
    records => records.map(record => ({ id: `${record.recordType} ${record.id}`, record })),
  );
