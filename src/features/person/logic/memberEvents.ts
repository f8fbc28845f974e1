import { createEvent } from '@/base/analytics/events';
import { analyticsAddFamilyMemberInitiation } from '@/base/analytics/events/family';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { ERROR_TYPE } from '@/base/analytics/names/eventValues';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_FAMILY_MEMBER, GA_PROFILE } from '@/base/analytics/names/profileEvents';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { ERROR_ANALYTICS, errorType } from '@/base/constants/errors';
import { handleErrorMessage } from '@/base/helpers/errors';
import type { ApiError } from '@/server/network/send';
import type { Origin } from './addedFrom';

const onFamilyPage = {
  screen_name: GA_FAMILY_MEMBER.ADD_FAMILY_MEMBERS,
  page_type: GA_SCREEN_VIEW.PROFILE_PAGE,
  page_id: null,
  pellio_category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
};

/** Reports name the doctor's page if it began there; otherwise the family page. */
const placeOf = ({ referrer_page, doctorName, doctorID }: Origin = {}) =>
  referrer_page === GA_EVENT_SCREEN_NAMES.DOCTOR_LISTING
    ? {
        screen_name: doctorName,
        page_type: GA_FAMILY_MEMBER.DOCTOR_DETAILS_PAGE,
        page_id: doctorID,
        pellio_category: GA_SCREEN_VIEW.DOCTOR_CONSULT,
        referrer_page,
      }
    : { ...onFamilyPage, referrer_page: referrer_page || null };

/** Reports that somebody begins to add a member. */
export const reportBegun = ({ screenName, pageType, referrer_page, doctorID }: Origin = {}) =>
  analyticsAddFamilyMemberInitiation({
    screenName: screenName ?? onFamilyPage.screen_name,
    pageType: pageType ?? onFamilyPage.page_type,
    pellioCategory: onFamilyPage.pellio_category,
    referrerPage: referrer_page,
    pageId: doctorID,
  });

/** Reports how adding a member has ended. `place` is where it began. */
export const memberEvents = (place: Record<string, string | null | undefined>) => ({
  added: () => void createEvent(GA_PROFILE.ADD_FAMILY_MEMBER_SUCCESS, place),
  incomplete: (error: string) =>
    void createEvent(GA_PROFILE.ADD_FAMILY_MEMBER_ERROR, {
      ...place,
      error,
      err_type: ERROR_TYPE.VALIDATION,
    }),
  failed(error: ApiError) {
    const err_type = errorType[error.errorCode] ?? errorType.default;
    if (err_type === ERROR_ANALYTICS.NETWORK) return;
    void createEvent(GA_PROFILE.ADD_FAMILY_MEMBER_ERROR, {
      ...place,
      error: handleErrorMessage(error),
      err_type,
    });
  },
});

export const memberEventsFrom = (origin?: Origin) => memberEvents(placeOf(origin));

export type MemberEvents = ReturnType<typeof memberEvents>;
