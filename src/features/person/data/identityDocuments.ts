import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { post } from '@/server/network/send';
import { DATE_FORMATTER } from '@/base/constants/app';
import { dayjs } from '@/base/helpers/datesLibrary';
import {
  extractDateFromString,
  getEmiratesIdData,
  isEmiratesExpiryDate,
  type ReadPage,
} from './identityNumbers';

const DATE = DATE_FORMATTER.ddmmyyyyNumber;
const isInCalendar = (date: string) => dayjs(date, DATE, true).isValid();
const isOver = (date: string) => !dayjs(date, DATE).isAfter(dayjs());

/** The first date before today is the date of birth. The last of the others is the expiry date. */
function datesOn(pages: readonly ReadPage[]) {
  const words = pages.flatMap(({ lines = [] }) => lines.flatMap(line => line.words ?? []));
  const dates = words
    .map(({ text = '' }) => (isEmiratesExpiryDate(text) ? extractDateFromString(text).slice(-10) : ''))
    .filter(isInCalendar);
  const birth = dates.findIndex(isOver);
  return {
    dob: dates[birth] ?? '',
    emairateExpiryDate: dates.filter((_, index) => index !== birth).at(-1) ?? '',
  };
}

/** What a photo of an identity card or a passport says, each "" where nothing was found. Dates are as in "14/03/1988". */
export const readDocument = (pages?: readonly ReadPage[] | null) => ({
  ...getEmiratesIdData(pages),
  ...datesOn(pages ?? []),
});

type DocumentData = ReturnType<typeof readDocument>;

export const identityDocuments = defineRequests('velmocore', {
  readEmiratesID: {
    command: 'READ_EMIRATES_ID',
    slot: 'readEmiratesID',
    send: async ({ base64 }: { base64: string }, token): Promise<DocumentData> => {
      const { analyzeResult } = await post<{ analyzeResult?: { readResults?: ReadPage[] } }>(
        EndpointConst.BASE_URL + EndpointConst.READ_OCR_API,
        token,
        { data: base64 },
      );
      return readDocument(analyzeResult?.readResults);
    },
  },
});

export const { readEmiratesID } = identityDocuments.commands;
