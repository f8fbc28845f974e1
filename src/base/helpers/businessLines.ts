import { subModuleCodes } from '@/base/constants/app';
import { CAREVIA_CATEGORY, GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { getLocalizedText, type TextKey } from '@/base/texts/text';

/** The codes of the business lines. `AE` is the pharmacy here, not the country. */
export const MODULE = {
  ZEKO: subModuleCodes.ZEKO,
  AT: subModuleCodes.AT,
  AE: subModuleCodes.AE,
  HOMECARE: subModuleCodes.HomeCare,
} as const;

/** How the global search calls them. The partners' packages are no line of their own. */
export const SEARCH_TYPE = {
  EPHARMACY: 'Epharmacy',
  TELECONSULTATION: 'TeleConsultation',
  HOMECARE: 'HomeCare',
  CAREVIA: 'Carevia',
} as const;

interface BusinessLine {
  code: string;
  /** The text that holds its code in the global search. */
  search: TextKey;
  /** In reports: the line and its home page. */
  category: string;
  homePage: string;
}

const pharmacy: BusinessLine = {
  code: MODULE.AE,
  search: 'GlobalSearch.Epharmacy',
  category: GA_TABBAR_EVENT.PHARMACY_CATEGORY,
  homePage: INITIATION_SOURCES.EPHARMACY_HOMEPAGE,
};

const businessLines: readonly BusinessLine[] = [
  {
    code: MODULE.ZEKO,
    search: 'GlobalSearch.zeko',
    category: GA_TABBAR_EVENT.CATEGORY_VELMO_CORE,
    homePage: INITIATION_SOURCES.ZEKO_HOMEPAGE,
  },
  {
    code: MODULE.AT,
    search: 'GlobalSearch.TeleConsultation',
    category: GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY,
    homePage: INITIATION_SOURCES.DOCTOR_CONSULT_HOMEPAGE,
  },
  {
    code: MODULE.HOMECARE,
    search: 'GlobalSearch.HomeCare',
    category: GA_TABBAR_EVENT.HOMECARE_CATEGORY,
    homePage: INITIATION_SOURCES.HOMECARE_HOMEPAGE,
  },
  pharmacy,
];

/** Whatever is no other line counts as the pharmacy. */
const lineOf = (module?: string | null) => businessLines.find(({ code }) => code === module) ?? pharmacy;

export const gaActiveCategory = (module?: string | null) => lineOf(module).category;

/** @public */
export const gaHomepageScreenName = (module?: string | null) => lineOf(module).homePage;
/** @public @alias */
export const getCurrentModuleName = gaHomepageScreenName;

/** The category of what a global search looks through; "" when that is nothing of ours. */
export function categoryBasedOnModule(searched?: string | null) {
  if (searched === SEARCH_TYPE.CAREVIA) return CAREVIA_CATEGORY.pellio_category;
  return businessLines.find(({ search }) => getLocalizedText(search) === searched)?.category ?? '';
}
