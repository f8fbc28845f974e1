import { DATE_FORMATTER } from '@/base/constants/app';
import { inUserLanguage } from '@/base/helpers/datesLibrary';
import { getObjectFromArray } from '@/base/helpers/fhir';
import type { Coverage } from '../data/insurance';

/** Stands in the place of a name until the insurer of an Emirates ID is known. */
const UNNAMED = '-';

/** What an insurance card says, whichever of its fields are there. */
export function readCoverage({ policyHolder, subscriberId, period, extension }: Coverage) {
  const text = (url: string) => getObjectFromArray(extension, url).valueString ?? '';
  const flag = (url: string) => getObjectFromArray(extension, url).valueBoolean === true;
  const name = policyHolder?.display ?? '';
  return {
    /** The name by which the service changes it. */
    cardId: text('qmxInsuranceId'),
    name: name === UNNAMED ? '' : name,
    isOfEmiratesId: name === UNNAMED,
    number: subscriberId?.value ?? '',
    expiry: period?.end ? inUserLanguage(period.end, DATE_FORMATTER.ddmmmmyyyy) : '',
    status: text('status'),
    isDefault: flag('defaultInsurance'),
    isCovered: flag('isInsuranceCovered'),
    offer: text('shieldSaver'),
    offerAddress: text('shieldSaverUrl'),
  };
}
