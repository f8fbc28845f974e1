import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { GA_FAMILY_MEMBER, GA_PROFILE } from '@/base/analytics/names/profileEvents';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { createEvent } from '../events';
import { defineComputedEvent } from '../eventTable';

/** Where somebody has begun to add a member. */
interface Origin {
  screenName?: string;
  pageType?: string;
  referrer_page?: string;
  doctorID?: string;
  doctorName?: string;
}

/** The same in the names that pages outside this repository have for it. */
interface Began extends Origin {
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

/** What comes of it is told of one place. Only a doctor's page has its own name there. */
export const placeOfMember = ({ referrer_page, doctorName, doctorID }: Origin = {}) =>
  referrer_page === GA_EVENT_SCREEN_NAMES.DOCTOR_LISTING
    ? {
        screen_name: doctorName,
        page_type: GA_FAMILY_MEMBER.DOCTOR_DETAILS_PAGE,
        page_id: doctorID,
        pellio_category: GA_SCREEN_VIEW.DOCTOR_CONSULT,
        referrer_page,
      }
    : { ...familyPage, referrer_page: referrer_page || null };
type Place = Record<string, string | null | undefined>;

/** Somebody begins to add a family member. */
export const analyticsAddFamilyMemberInitiation = defineComputedEvent(
  GA_PROFILE.ADD_FAMILY_MEMBER_INITIATION,
  ({ screenName, pageType, pageId, referrerPage, pellioCategory, ...origin }: Began = {}) => ({
    screen_name: screenName ?? familyPage.screen_name,
    page_type: pageType ?? familyPage.page_type,
    page_id: pageId ?? origin.doctorID,
    referrer_page: referrerPage ?? origin.referrer_page,
    pellio_category: pellioCategory || GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY,
  }),
);

export const analyticsFamilyMemberAdded = defineComputedEvent(
  GA_PROFILE.ADD_FAMILY_MEMBER_SUCCESS,
  (place: Place) => place,
);

export const analyticsFamilyMemberError = defineComputedEvent(
  GA_PROFILE.ADD_FAMILY_MEMBER_ERROR,
  (place: Place, error: string | undefined, err_type: string) => ({ ...place, error, err_type }),
);

const place = ['screen_name', 'page_type', 'page_id', 'pellio_category', 'referrer_page'] as const;

/** An event that the caller names, with the values of these fields in their order. */
const eventOf =
  (...names: string[]) =>
  (event: string, ...values: (string | null | undefined)[]) => {
    const fields = Object.fromEntries(names.map((name, at) => [name, values[at]]));
    // A lost connection says nothing about what was entered.
    if (fields.err_type !== ERROR_ANALYTICS.NETWORK) void createEvent(event, fields);
  };

// By these pages outside this repository report members whom they add.

/** @public */
export const gaEventFamilyMemberProfileSubmit = eventOf(...place);
/** @public */
export const gaEventAddFamilyMemberSuccess = eventOf(...place);
/** @public */
export const gaEventAddFamilyMemberError = eventOf(...place, 'error', 'err_type');
