import { DATE_FORMATTER } from '@/base/constants/app';
import { INSURANCE_STATUS } from '@/base/constants/payments';
import { formatDate, parseDate } from '@/base/helpers/datesLibrary';
import { getExtension, type ExtensionUrlWithField } from '@/base/helpers/fhir';
import type { Coverage } from '../data/insurance';

/** Written in place of the insurer's name while the insurer of an Emirates ID isn't known. */
const UNNAMED = '-';

const knownStatuses: readonly string[] = Object.values(INSURANCE_STATUS);
/** An insurance that is still being checked is pending, whatever the service calls this status. */
function statusOf(rawStatus: string) {
  const status = rawStatus.toLowerCase();
  return !status || knownStatuses.includes(status) ? status : INSURANCE_STATUS.PENDING;
}

/** Reads the fields of an insurance card, some of which may be missing. */
export function readCoverage({ policyHolder, subscriberId, period, extension }: Partial<Coverage>) {
  const text = (url: ExtensionUrlWithField<'valueString'>) => getExtension(extension, url) ?? '';
  const flag = (url: ExtensionUrlWithField<'valueBoolean'>) => getExtension(extension, url) === true;
  const name = policyHolder?.display ?? '';
  return {
    /** The id by which the service updates the card. */
    cardId: text('qmxInsuranceId'),
    name: name === UNNAMED ? '' : name,
    isOfEmiratesId: name === UNNAMED,
    number: subscriberId?.value ?? '',
    expiry: period?.end ? formatDate(period.end, DATE_FORMATTER.ddmmmmyyyy) : '',
    /** The last day, as "YYYY-MM-DD". */
    lastDay: period?.end ? parseDate(period.end).format('YYYY-MM-DD') : '',
    status: statusOf(text('status')),
    isDefault: flag('defaultInsurance'),
    isCovered: flag('isInsuranceCovered'),
    offer: text('shieldSaver'),
    offerAddress: text('shieldSaverUrl'),
  };
}
