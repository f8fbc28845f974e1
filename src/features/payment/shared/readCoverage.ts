import { DATE_FORMATTER } from '@/base/constants/app';
import { INSURANCE_STATUS } from '@/base/constants/payments';
import { formatDate, readDate } from '@/base/helpers/datesLibrary';
import type { Coverage } from '../data/insurance';
import { getExtension, type UrlOf } from '@/base/helpers/fhir';

/** Written as the insurer's name while the insurer of an Emirates ID isn't known. */
const UNNAMED = '-';

const known: readonly string[] = Object.values(INSURANCE_STATUS);
/** An insurance that is still being looked into is pending, whatever the service calls that. */
const statusOf = (written: string) =>
  !written || known.includes(written) ? written : INSURANCE_STATUS.PENDING;

/** What an insurance card says, whichever of its fields are there. */
export function readCoverage({ policyHolder, subscriberId, period, extension }: Coverage) {
  const text = (url: UrlOf<'valueString'>) => getExtension(extension, url) ?? '';
  const flag = (url: UrlOf<'valueBoolean'>) => getExtension(extension, url) === true;
  const name = policyHolder?.display ?? '';
  return {
    /** The id with which the service changes the card. */
    cardId: text('qmxInsuranceId'),
    name: name === UNNAMED ? '' : name,
    isOfEmiratesId: name === UNNAMED,
    number: subscriberId?.value ?? '',
    expiry: period?.end ? formatDate(period.end, DATE_FORMATTER.ddmmmmyyyy) : '',
    /** The last day, as "YYYY-MM-DD". */
    lastDay: period?.end ? readDate(period.end).format('YYYY-MM-DD') : '',
    status: statusOf(text('status')),
    isDefault: flag('defaultInsurance'),
    isCovered: flag('isInsuranceCovered'),
    offer: text('shieldSaver'),
    offerAddress: text('shieldSaverUrl'),
  };
}
