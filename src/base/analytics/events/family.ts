import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_PROFILE } from '@/base/analytics/names/profileEvents';
import { eventFrom } from '../eventTable';

/** Somebody begins to add a family member. */
export const analyticsAddFamilyMemberInitiation = eventFrom(GA_PROFILE.ADD_FAMILY_MEMBER_INITIATION, {
  screen_name: { from: 'screenName' },
  page_type: { from: 'pageType' },
  page_id: { from: 'pageId' },
  referrer_page: { from: 'referrerPage' },
  pellio_category: { from: 'pellioCategory', or: GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY },
});
