import {
  analyticsFamilyMemberAdded,
  analyticsFamilyMemberError,
  placeOfMember,
} from '@/base/analytics/events/family';
import { ERROR_TYPE } from '@/base/analytics/names/eventValues';
import { ERROR_ANALYTICS, errorType } from '@/base/constants/errors';
import { handleErrorMessage } from '@/base/helpers/errors';
import type { ApiError } from '@/server/network/send';
import type { Origin } from './addedFrom';

/** How it went with a new member, with the place where somebody had begun to add them. */
export const memberEvents = (place: Parameters<typeof analyticsFamilyMemberAdded>[0]) => ({
  added: () => analyticsFamilyMemberAdded(place),
  incomplete: (error: string) => analyticsFamilyMemberError(place, error, ERROR_TYPE.VALIDATION),
  failed(error: ApiError) {
    const type = errorType[error.errorCode] ?? errorType.default;
    if (type !== ERROR_ANALYTICS.NETWORK) analyticsFamilyMemberError(place, handleErrorMessage(error), type);
  },
});

export const memberEventsFrom = (origin?: Origin) => memberEvents(placeOfMember(origin));

export type MemberEvents = ReturnType<typeof memberEvents>;
