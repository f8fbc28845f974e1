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
import { withoutPageName } from './routeString';
import { CareviaRedirections, parseCareviaDeepLinks } from './partnerPackages/links';
import { parseEpharmacyDeepLinks } from './pharmacy/parser';
import { EPharmacyRedirection } from './pharmacy/redirections';

export interface LinkFamily {
  /** The code by which the remote switches turn the family on. */
  module: string;
  /** The route string of a link; "" when the family doesn't know it. */
  parse: (link: string) => string;
  redirections: RedirectionTable;
}

type FamilyName = 'core' | 'pharmacy' | 'consultation' | 'partnerPackages' | 'homecare' | 'healthProfile';

const core: LinkFamily = { module: 'ZEKO', parse: parseVelmoDeepLinks, redirections: ZekoRedirection };

/** In the order in which a route key is looked up. */
const families: Record<FamilyName, LinkFamily> = {
  core,
  pharmacy: { module: 'AE', parse: parseEpharmacyDeepLinks, redirections: EPharmacyRedirection },
  consultation: { module: 'AT', parse: parseATDeepLinks, redirections: TeleconsultantRedirection },
  partnerPackages: { module: 'Carevia', parse: parseCareviaDeepLinks, redirections: CareviaRedirections },
  homecare: { module: 'ZEKO', parse: parseHomeCareDeepLinks, redirections: HomeCareRedirection },
  healthProfile: { module: 'ZEKO', parse: parseHealthCareDeepLinks, redirections: HealthCareRedirection },
};

/** The words by which links name their family. The last one that a link holds decides. */
const words: readonly (readonly [word: string, family: FamilyName])[] = [
  [EPHARMACY_ROUTE, 'pharmacy'],
  [AT_ROUTE, 'consultation'],
  [CAREVIA_ROUTE, 'partnerPackages'],
  ['home-care', 'homecare'],
  [HEALTHPROFILE_ROUTE, 'healthProfile'],
  [WELLNESS_ROADMAP, 'consultation'],
];

const isEnabled = (family: LinkFamily | undefined) =>
  Boolean(family && App_Common_Configs.APP_CONFIG_FLAGS?.app_common.enabledModules?.includes(family.module));

/** What campaigns and adverts add to count their visitors. */
const COUNTED = /^(?:utm_|(?:fbclid|gclid|gbraid|wbraid|msclkid|srsltid|ttclid)=)/i;

/** That, and a last "/", lead nowhere else. Behind "/lp/" a page without a name is meant. */
function withoutCampaign(link: string) {
  const [path = '', ...queries] = link.split('?');
  const pairs = queries.join('?').split('&');
  const query = pairs.filter(pair => pair && !COUNTED.test(pair)).join('&');
  return path.replace(/(?<!\/lp)\/+$/, '') + (query && `?${query}`);
}

export function parseDynamicDeepLinks(whole: string): string {
  const link = withoutCampaign(whole);
  const found = words.findLast(
    ([word, name]) => withoutPageName(link).includes(word) && isEnabled(families[name]),
  );
  const route = found && families[found[1]]!.parse(link);
  return route || (isEnabled(core) ? core.parse(link) : VELMO_HOME);
}

export function redirectionOf(routeKey: string): Redirection | undefined {
  const family = Object.values(families).find(one => one && Object.hasOwn(one.redirections, routeKey));
  return family?.redirections[routeKey];
}
