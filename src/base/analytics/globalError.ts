import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { FLAGSMITH_FLAGS, flagValue } from '@/base/helpers/flags';
import { removePersonalData } from '@/base/helpers/personalData';
import { createEvent } from './events';
import { catchAndLog } from './guard';

/** A failure that the user has met. */
export interface GlobalError {
  error?: string;
  err_path?: string;
  err_status?: string | number;
  err_type?: string;
  screen_name?: string;
  page_type?: string;
  trace_id?: string;
}

const LIMIT = 490;

/**
 * Reports a failure, if the flags want such reports. Failures of the network aren't reported. Neither the text nor
 * the address tells a telephone number or an e-mail address.
 */
export function analyticsGlobalError(record: GlobalError) {
  void catchAndLog(() => {
    if (record.err_type === ERROR_ANALYTICS.NETWORK || !record.error || typeof record.error !== 'string')
      return;
    record.error = removePersonalData(record.error).slice(0, LIMIT);
    if (record.err_path) record.err_path = record.err_path.split('?')[0]!.slice(0, LIMIT);
    if (
      flagValue<{ enableErrorLogging?: boolean }>(FLAGSMITH_FLAGS.AE_APP_COMMON)?.enableErrorLogging === true
    )
      void createEvent('global_error', { ...record });
  });
}
