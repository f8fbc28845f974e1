import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { FLAGSMITH_FLAGS, flagValue } from '@/base/helpers/flags';
import { removePersonalData } from '@/base/helpers/personalData';
import { createEvent } from './events';
import { catchAndLog } from './guard';

/** An error that the user has seen. */
export interface GlobalError {
  error?: string;
  err_path?: string;
  err_status?: string | number;
  err_type?: string;
  screen_name?: string;
  page_type?: string;
  trace_id?: string;
}

const MAX_LENGTH = 490;

/**
 * Reports an error if the flags allow it. Network errors aren't reported. Phone numbers and e-mail addresses are
 * removed from the text, and the query is removed from the URL.
 */
export function analyticsGlobalError(record: GlobalError) {
  void catchAndLog(() => {
    if (record.err_type === ERROR_ANALYTICS.NETWORK || !record.error || typeof record.error !== 'string')
      return;
    record.error = removePersonalData(record.error).slice(0, MAX_LENGTH);
    if (record.err_path) record.err_path = record.err_path.split('?')[0]!.slice(0, MAX_LENGTH);
    if (
      flagValue<{ enableErrorLogging?: boolean }>(FLAGSMITH_FLAGS.AE_APP_COMMON)?.enableErrorLogging === true
    )
      void createEvent('global_error', { ...record });
  });
}
