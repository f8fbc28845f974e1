import {
  analyticsFamilyMemberAdded,
  analyticsFamilyMemberError,
  newMemberPageFields,
} from '@/base/analytics/events/family';
import { ERROR_TYPE } from '@/base/analytics/names/eventValues';
import { ERROR_ANALYTICS, errorType } from '@/base/constants/errors';
import { handleErrorMessage } from '@/base/helpers/errors';
import type { ApiError } from '@/server/network/send';
import type { AnalyticsOrigin } from './addMemberContext';

/** Reports to analytics how adding a member went, and where the user had started. */
export const memberEvents = (source: Parameters<typeof analyticsFamilyMemberAdded>[0]) => ({
  added: () => analyticsFamilyMemberAdded(source),
  incomplete: (error: string) => analyticsFamilyMemberError(source, error, ERROR_TYPE.VALIDATION),
  failed(error: ApiError) {
    const type = errorType[error.errorCode] ?? errorType.default;
    if (type !== ERROR_ANALYTICS.NETWORK) analyticsFamilyMemberError(source, handleErrorMessage(error), type);
  },
});

export const memberEventsFrom = (origin?: AnalyticsOrigin) => memberEvents(newMemberPageFields(origin));

export type MemberEvents = ReturnType<typeof memberEvents>;
