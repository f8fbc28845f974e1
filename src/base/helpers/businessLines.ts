import { CAREVIA_CATEGORY, GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { subModuleCodes } from '@/base/constants/app';
import { getLocalizedText, type TextKey } from '@/base/texts/text';

/** The codes of the business lines. `AE` is the pharmacy here, not the country. */
export const MODULE = {
  ZEKO: subModuleCodes.ZEKO,
  AT: subModuleCodes.AT,
  AE: subModuleCodes.AE,
  HOMECARE: subModuleCodes.HomeCare,
} as const;

/** The names of the business lines in the global search. Carevia, the packages of partners, isn't a line of its own. */
export const SEARCH_TYPE = {
  EPHARMACY: 'Epharmacy',
  TELECONSULTATION: 'TeleConsultation',
  HOMECARE: 'HomeCare',
  CAREVIA: 'Carevia',
} as const;

interface BusinessLine {
  code: string;
  /** The key of the text that contains the line's name in the global search. */
  search: TextKey;
  /** The names of the line and its home page in reports. */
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

/** Unknown codes count as the pharmacy. */
const getBusinessLine = (module?: string | null) =>
  businessLines.find(({ code }) => code === module) ?? pharmacy;

export const gaActiveCategory = (module?: string | null) => getBusinessLine(module).category;

/** @public */
export const gaHomepageScreenName = (module?: string | null) => getBusinessLine(module).homePage;
/** @public @alias */
export const getCurrentModuleName = gaHomepageScreenName;

/** The report category for a type of the global search; "" for unknown types. */
export function categoryBasedOnModule(searchType?: string | null) {
  if (searchType === SEARCH_TYPE.CAREVIA) return CAREVIA_CATEGORY.pellio_category;
  return businessLines.find(({ search }) => getLocalizedText(search) === searchType)?.category ?? '';
}
