import { DATE_FORMATTER } from '@/base/constants/app';
import { dayjs } from '@/base/helpers/datesLibrary';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { post } from '@/server/network/send';
import {
  extractDateFromString,
  getEmiratesIdData,
  isEmiratesExpiryDate,
  type RecognizedPage,
} from './identityNumbers';

const DATE = DATE_FORMATTER.ddmmyyyyNumber;
const isInCalendar = (date: string) => dayjs(date, DATE, true).isValid();
const isPast = (date: string) => !dayjs(date, DATE).isAfter(dayjs());

/** The first date up to today is the date of birth. The last of the other dates is the expiry date. */
function datesOn(pages: readonly RecognizedPage[]) {
  const words = pages.flatMap(({ lines = [] }) => lines.flatMap(line => line.words ?? []));
  const dates = words
    .map(({ text = '' }) => (isEmiratesExpiryDate(text) ? extractDateFromString(text).slice(-10) : ''))
    .filter(isInCalendar);
  const birthIndex = dates.findIndex(isPast);
  return {
    dob: dates[birthIndex] ?? '',
    emairateExpiryDate: dates.filter((_, index) => index !== birthIndex).at(-1) ?? '',
  };
}

/**
 * Finds the data of an identity card or a passport in the text that was recognised on its photo. Fields that aren't
 * found are "". Dates look like "14/03/1988".
 */
export const parseDocument = (pages?: readonly RecognizedPage[] | null) => ({
  ...getEmiratesIdData(pages),
  ...datesOn(pages ?? []),
});

type DocumentData = ReturnType<typeof parseDocument>;

export const identityDocuments = defineRequests('velmocore', {
  readEmiratesID: {
    command: 'READ_EMIRATES_ID',
    slot: 'readEmiratesID',
    send: async ({ base64 }: { base64: string }, token): Promise<DocumentData> => {
      const { analyzeResult } = await post<{ analyzeResult?: { readResults?: RecognizedPage[] } }>(
        EndpointConst.BASE_URL + EndpointConst.READ_OCR_API,
        token,
        { data: base64 },
      );
      return parseDocument(analyzeResult?.readResults);
    },
  },
});

export const { readEmiratesID } = identityDocuments.commands;
