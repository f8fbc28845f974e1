/*
 * Defines three events about one page: its questions, the answers and a failure. They share the
 * constant page fields, so a change there reaches the three of them.
 */
import { GA_EVENT_SECURE_POINTS } from '@/base/analytics/names/homeEvents';
import { handleErrorMessage, type Failure } from '@/base/helpers/errors';
import { defineEvent } from '../eventTable';

/** The page with questions whose answers bring the user further points. */
const page = {
  screen_name: 'Earn Extra Secure Points',
  onevelmo_category: 'Velmo Core Secure Points Registration',
  page_type: 'Secure Points',
  page_title: 'Earn Extra Secure Points',
  page_referrer: 'bottomsheet_display_onset_view',
} as const;

export const analyticsPointsQuestions = defineEvent(
  GA_EVENT_SECURE_POINTS.SECURE_POINTS_REGISTRATION_INITIATION,
  page,
);
export const analyticsPointsAnswers = defineEvent(
  GA_EVENT_SECURE_POINTS.SECURE_POINTS_REGISTRATION_SUCCESSFULL,
  page,
);
export const analyticsPointsError = defineEvent(
  GA_EVENT_SECURE_POINTS.SECURE_POINTS_REGISTRATION_ERROR,
  {
    ...page,
    // Without an error, `&&` passes the empty value on and no message is built. The cast checks
    // nothing at run time.
    error: ({ error }: { error?: unknown }) => error && handleErrorMessage(error as Failure),
  },
  { argumentNames: ['error'] },
);
