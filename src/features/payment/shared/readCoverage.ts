import { DATE_FORMATTER } from '@/base/constants/app';
import { inUserLanguage } from '@/base/helpers/datesLibrary';
import type { Coverage } from '../data/insurance';
import { getExtension, type UrlOf } from '@/base/helpers/fhir';

/** Stands in the place of a name until the insurer of an Emirates ID is known. */
const UNNAMED = '-';

/** What an insurance card says, whichever of its fields are there. */
export function readCoverage({ policyHolder, subscriberId, period, extension }: Coverage) {
  const text = (url: UrlOf<'valueString'>) => getExtension(extension, url) ?? '';
  const flag = (url: UrlOf<'valueBoolean'>) => getExtension(extension, url) === true;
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
