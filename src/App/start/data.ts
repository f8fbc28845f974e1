/*
 * Gathers the request declarations and the slices into two flat lists, the state parts and the
 * workers, in the form that createAppStore takes. A declaration can bring both; a slice brings a
 * part alone. Nothing is merged or checked here: the root reducer settles later which part holds a
 * place that was declared twice.
 */
import { pushRegistrationPart } from '@/App/container/push/confirmedToken';
import type { Requests } from '@/App/network/requests';
import { account } from '@/App/network/account';
import { authService } from '@/App/network/authService';
import { commonService, commonServiceDataPart } from '@/App/network/commonService';
import { nationalId } from '@/App/network/nationalId';
import { otp } from '@/App/network/otp';
import { pushTokens } from '@/App/network/pushRegistration';
import { parkedJourneysPart } from '@/App/session/parkedJourneys';
import { dynamicSplash } from '@/App/splash/dynamicSplash';
import { commonUIPart } from '@/App/store/slices/commonUI';
import { contentCachePart } from '@/App/store/slices/contentCache';
import { sessionPart } from '@/App/store/slices/session';
import { userPreferencesPart } from '@/App/store/slices/userPreferences';
import { addresses } from '@/Epharmacy/data/addresses';
import { appointments } from '@/TeleConsultation/data/appointments';
import { clinics } from '@/TeleConsultation/data/clinics';
import { records } from '@/TeleConsultation/data/records';
import { appConfig } from '@/Velmocore/data/appConfig';
import { identityDocuments } from '@/Velmocore/data/identityDocuments';
import { loyalty } from '@/Velmocore/data/loyalty';
import { masterLists } from '@/Velmocore/data/masterLists';
import { notificationSettings } from '@/Velmocore/data/notificationSettings';
import { onboarding } from '@/Velmocore/data/onboarding';
import { profiles, referralEligibilityPart } from '@/Velmocore/data/profiles';
import { referrals } from '@/Velmocore/data/referrals';
import { pushPermission } from '@/Velmocore/MySettings/data/pushPermission';

/**
 * The declarations of all server requests. Their order counts where two declare the same slot: the later one holds.
 * A new feature adds its line; slots, workers and selectors come from the declaration itself.
 */
const declarations: readonly Pick<Requests<any>, 'parts' | 'workers'>[] = [
  masterLists,
  identityDocuments,
  onboarding,
  account,
  profiles,
  otp,
  appConfig,
  loyalty,
  notificationSettings,
  commonService,
  nationalId,
  authService,
  pushTokens,
  pushPermission,
  referrals,
  dynamicSplash,
  clinics,
  records,
  appointments,
  addresses,
];

/**
 * Parts that stand without an entry among the declarations above. One that is left out here has no
 * place in the state, and its actions change nothing.
 */
const slices = [
  commonUIPart,
  sessionPart,
  userPreferencesPart,
  contentCachePart,
  commonServiceDataPart,
  parkedJourneysPart,
  referralEligibilityPart,
  pushRegistrationPart,
];

/**
 * The slices come last, so one of them wins over a request's slot at the same path. The winner
 * replaces the other part whole, with its initial value, changes and leaving rule. The path joined
 * by dots also names the stored entry, as in "velmocore.clinics", so a part that moves no longer
 * finds what an earlier run saved, unless a migration renames it.
 */
export const parts = [...declarations.flatMap(declared => declared.parts), ...slices];
/**
 * Keeps the order of the declarations and drops nothing, even where a later declaration takes over
 * a slot.
 */
export const workers = declarations.flatMap(declared => declared.workers);
