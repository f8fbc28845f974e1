import {
  AT_ROUTE,
  CAREVIA_ROUTE,
  EPHARMACY_ROUTE,
  HEALTHPROFILE_ROUTE,
  WELLNESS_ROADMAP,
} from '@/base/constants/links';
import { App_Common_Configs } from '@/base/helpers/flagsAppCommon';
import { parseATDeepLinks } from './consultation/parser';
import { TeleconsultantRedirection } from './consultation/redirections';
import { parseVelmoDeepLinks, VELMO_HOME } from './core/parser';
import { ZekoRedirection } from './core/redirections';
import { HealthCareRedirection, parseHealthCareDeepLinks } from './healthProfile/links';
import { HomeCareRedirection, parseHomeCareDeepLinks } from './homecare/links';
import type { Redirection, RedirectionTable } from './opener';
import { CareviaRedirections, parseCareviaDeepLinks } from './partnerPackages/links';
import { parseEpharmacyDeepLinks } from './pharmacy/parser';
import { EPharmacyRedirection } from './pharmacy/redirections';
import { withoutPageName } from './routeString';

export interface LinkFamily {
  /** The name by which the remote flags turn the family on. */
  module: string;
  /** The route string of a link; "" if the family doesn't know the link. */
  parse: (link: string) => string;
  redirections: RedirectionTable;
}

type FamilyName = 'core' | 'pharmacy' | 'consultation' | 'partnerPackages' | 'homecare' | 'healthProfile';

const core: LinkFamily = { module: 'ZEKO', parse: parseVelmoDeepLinks, redirections: ZekoRedirection };

/** The families, in the order in which they are searched for a route key. */
const families: Record<FamilyName, LinkFamily> = {
  core,
  pharmacy: { module: 'AE', parse: parseEpharmacyDeepLinks, redirections: EPharmacyRedirection },
  consultation: { module: 'AT', parse: parseATDeepLinks, redirections: TeleconsultantRedirection },
  partnerPackages: { module: 'Carevia', parse: parseCareviaDeepLinks, redirections: CareviaRedirections },
  homecare: { module: 'ZEKO', parse: parseHomeCareDeepLinks, redirections: HomeCareRedirection },
  healthProfile: { module: 'ZEKO', parse: parseHealthCareDeepLinks, redirections: HealthCareRedirection },
};

/** The words in a link that name its family. If a link contains several, the last one in this list counts. */
const familyWords: readonly (readonly [word: string, family: FamilyName])[] = [
  [EPHARMACY_ROUTE, 'pharmacy'],
  [AT_ROUTE, 'consultation'],
  [CAREVIA_ROUTE, 'partnerPackages'],
  ['home-care', 'homecare'],
  [HEALTHPROFILE_ROUTE, 'healthProfile'],
  [WELLNESS_ROADMAP, 'consultation'],
];

const isEnabled = (family: LinkFamily | undefined) =>
  Boolean(family && App_Common_Configs.APP_CONFIG_FLAGS?.app_common.enabledModules?.includes(family.module));

/** Parameters that campaigns and adverts add to count their visitors. */
const TRACKING_PARAM = /^(?:utm_|(?:fbclid|gclid|gbraid|wbraid|msclkid|srsltid|ttclid)=)/i;

/**
 * Removes tracking parameters and a "/" at the end, which don't change the target. After "/lp" the "/" has a meaning.
 */
function removeTracking(link: string) {
  const [path = '', ...queries] = link.split('?');
  const pairs = queries.join('?').split('&');
  const query = pairs.filter(pair => pair && !TRACKING_PARAM.test(pair)).join('&');
  return path.replace(/(\/lp\/)?\/*$/, '$1') + (query && `?${query}`);
}

export function parseDynamicDeepLinks(fullLink: string): string {
  const link = removeTracking(fullLink);
  const match = familyWords.findLast(
    ([word, name]) => withoutPageName(link).includes(word) && isEnabled(families[name]),
  );
  const route = match && families[match[1]]!.parse(link);
  return route || (isEnabled(core) ? core.parse(link) : VELMO_HOME);
}

export function findRedirection(routeKey: string): Redirection | undefined {
  const family = Object.values(families).find(
    candidate => candidate && Object.hasOwn(candidate.redirections, routeKey),
  );
  return family?.redirections[routeKey];
}
