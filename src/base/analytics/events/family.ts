import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { GA_FAMILY_MEMBER, GA_PROFILE } from '@/base/analytics/names/profileEvents';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { createEvent } from '../events';
import { defineComputedEvent } from '../eventTable';

/** The screen on which the user began to add a family member. */
interface Origin {
  screenName?: string;
  pageType?: string;
  referrer_page?: string;
  doctorID?: string;
  doctorName?: string;
}

/** An origin with the field names that pages outside this repository use. */
interface OutsideOrigin extends Origin {
  pageId?: string;
  referrerPage?: string;
  pellioCategory?: string;
}

const familyPage = {
  screen_name: GA_FAMILY_MEMBER.ADD_FAMILY_MEMBERS,
  page_type: GA_SCREEN_VIEW.PROFILE_PAGE,
  page_id: null,
  pellio_category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
};

/** The page that is reported once a member has been added, or couldn't be. Only a doctor's page has its own names. */
export const newMemberPageFields = ({ referrer_page, doctorName, doctorID }: Origin = {}) =>
  referrer_page === GA_EVENT_SCREEN_NAMES.DOCTOR_LISTING
    ? {
        screen_name: doctorName,
        page_type: GA_FAMILY_MEMBER.DOCTOR_DETAILS_PAGE,
        page_id: doctorID,
        pellio_category: GA_SCREEN_VIEW.DOCTOR_CONSULT,
        referrer_page,
      }
    : { ...familyPage, referrer_page: referrer_page || null };
type PageFields = Record<string, string | null | undefined>;

/** The user begins to add a family member. */
export const analyticsAddFamilyMemberInitiation = defineComputedEvent(
  GA_PROFILE.ADD_FAMILY_MEMBER_INITIATION,
  ({ screenName, pageType, pageId, referrerPage, pellioCategory, ...origin }: OutsideOrigin = {}) => ({
    screen_name: screenName ?? familyPage.screen_name,
    page_type: pageType ?? familyPage.page_type,
    page_id: pageId ?? origin.doctorID,
    referrer_page: referrerPage ?? origin.referrer_page,
    pellio_category: pellioCategory || GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY,
  }),
);

export const analyticsFamilyMemberAdded = defineComputedEvent(
  GA_PROFILE.ADD_FAMILY_MEMBER_SUCCESS,
  (page: PageFields) => page,
);

export const analyticsFamilyMemberError = defineComputedEvent(
  GA_PROFILE.ADD_FAMILY_MEMBER_ERROR,
  (page: PageFields, error: string | undefined, err_type: string) => ({ ...page, error, err_type }),
);

const pageFieldNames = ['screen_name', 'page_type', 'page_id', 'pellio_category', 'referrer_page'] as const;

/** Returns a function that takes the name of an event, then the values of these fields in the same order. */
const definePositionalEvent =
  (...names: string[]) =>
  (event: string, ...values: (string | null | undefined)[]) => {
    const fields = Object.fromEntries(names.map((name, index) => [name, values[index]]));
    // A network error says nothing about the user's input.
    if (fields.err_type !== ERROR_ANALYTICS.NETWORK) void createEvent(event, fields);
  };

// Pages outside this repository report the family members that they add with these functions.

/** @public */
export const gaEventFamilyMemberProfileSubmit = definePositionalEvent(...pageFieldNames);
/** @public */
export const gaEventAddFamilyMemberSuccess = definePositionalEvent(...pageFieldNames);
/** @public */
export const gaEventAddFamilyMemberError = definePositionalEvent(...pageFieldNames, 'error', 'err_type');
