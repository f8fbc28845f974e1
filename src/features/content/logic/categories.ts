import { createEvent } from '@/base/analytics/events';
import { analyticsItemSelected, analyticsViewAllLinkClick } from '@/base/analytics/events/content';
import { analyticsSpecialityClick } from '@/base/analytics/events/doctors';
import { GA_LOG_EVENT_HOME, INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { COMPONENT_SOURCE_TYPE, SOURCE_TYPE } from '@/base/constants/content';
import { breadCrumbDecoder } from '@/base/helpers/links';
import { isRoute, openRoute } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { nextBookingPatientId } from '@/base/store/patient';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import type { ContentComponent, ContentItem } from './components';
import { openContentLink } from './openContentLink';
import type { PageAnalytics } from './useBlockAnalytics';

/** What a tile opens: a link, or a screen with its parameters. */
type Target = string | [route: RouteName, params: object, options?: { pop: true }] | undefined;

interface Kind {
  getTileTarget: (item: ContentItem, page: PageAnalytics) => Target;
  /** Returns the complete list, which opens if the editor hasn't given a link. Kinds without it have no "View all". */
  getListTarget?: (data: ContentComponent) => Target;
  reportTile?: (item: ContentItem, page: PageAnalytics, data: ContentComponent) => void;
  /** The category that is reported when the user presses "View all". */
  category?: string;
}

const reportTile = (item: ContentItem, page: PageAnalytics, data: ContentComponent) =>
  analyticsItemSelected({
    ...page,
    section_name: data.title ?? '',
    item_name: item.name ?? '',
    item_id: String(item.id ?? ''),
    item_url: item.linkMobile ?? '',
    position: (data.media ?? []).indexOf(item) + 1,
  });

const specialities: Kind = {
  getTileTarget: ({ linkMobile, name }) =>
    linkMobile
      ? [
          'DoctorListing',
          {
            title: breadCrumbDecoder(linkMobile),
            isFromSpeciality: true,
            symptom: linkMobile,
            categoryName: name,
          },
        ]
      : undefined,
  getListTarget: () => ['Specialities', { referrerPage: INITIATION_SOURCES.DOCTOR_CONSULT_HOMEPAGE }],
  reportTile: ({ name }, { screen_name, page_type }, { title }) =>
    analyticsSpecialityClick({
      module: '',
      screenName: screen_name,
      pageType: page_type,
      speciality: name,
      section: title,
    }),
};

const products: Kind = {
  getTileTarget: ({ linkMobile, name }, { screen_name }) =>
    !linkMobile || /^\d+$/.test(linkMobile)
      ? ['EpharmacySearchResult', { item: { categoryId: linkMobile, name }, referrerPage: screen_name }]
      : linkMobile,
  getListTarget: () => ['TabBar', { screen: 'Categories' }, { pop: true }],
  category: 'epharmacy',
};

const careAtHome: Kind = {
  getTileTarget: ({ linkMobile, name }) => {
    const title = name || linkMobile;
    return title
      ? ['ServiceAndPackageList', { categoryId: linkMobile || name, headerTitle: title, title, type: '' }]
      : undefined;
  },
  getListTarget: ({ source_type }) => ['Explore', { headerTitle: source_type }],
  category: 'homecare',
};

const packages: Kind = {
  getTileTarget: ({ linkMobile, name }, { screen_name }) =>
    linkMobile?.includes('/')
      ? linkMobile
      : [
          'PackageList',
          {
            isCategory: true,
            categoryParam: linkMobile,
            categoryName: name,
            referrerPage: screen_name?.toLowerCase(),
          },
        ],
};

const doctors: Kind = {
  getTileTarget: ({ linkMobile }) =>
    linkMobile
      ? [
          'DoctorBookAppointment',
          {
            id: linkMobile.split('/').at(-1),
            profileId: nextBookingPatientId(store.getState()),
            previousScreen: INITIATION_SOURCES.EPHARMACY_HOMEPAGE,
          },
        ]
      : undefined,
};

const kinds: Record<string, Kind | undefined> = {
  [SOURCE_TYPE.DOCTOR_SPECIALITIES]: specialities,
  [SOURCE_TYPE.PHARMACY_FEATURED_CATEGORIES]: products,
  [SOURCE_TYPE.PHARMACY_POPULAR_CATEGORIES]: products,
  [COMPONENT_SOURCE_TYPE.FEATURED_CATEGORIES]: products,
  [COMPONENT_SOURCE_TYPE.POPULAR_CATEGORIES]: products,
  [COMPONENT_SOURCE_TYPE.HOMECARE_SERVICE_CATEGORIES]: careAtHome,
  [COMPONENT_SOURCE_TYPE.CLINIC_PACKAGES]: packages,
};

function open(target: Target) {
  if (typeof target === 'string') openContentLink(target);
  else if (target && isRoute(target[0])) openRoute(...target);
}

/**
 * Returns the functions that open a tile of a grid, and its complete list. The grid's source decides whether the tiles
 * are specialities, products, doctors and so on.
 */
export function getTileActions(data: ContentComponent, page: PageAnalytics) {
  const kind = data.source_type ? kinds[data.source_type] : doctors;
  const { getListTarget, category } = kind ?? {};

  function openAll() {
    if (category) {
      const { title, component_type: type } = data;
      analyticsViewAllLinkClick({ ...page, pellio_category: category, section_name: title ?? '', type });
    }
    if (kind === careAtHome) reportCareAtHome(data.source_type!);
    open(data.viewAll?.mobileLink || getListTarget?.(data));
  }
  return {
    openTile(item: ContentItem) {
      (kind?.reportTile ?? reportTile)(item, page, data);
      open(kind?.getTileTarget(item, page));
    },
    openAll: getListTarget && openAll,
  };
}

function reportCareAtHome(source: string) {
  const homePage = getLocalizedText('GAHomecare.Homepage');
  void createEvent(GA_LOG_EVENT_HOME.CATEGORY_CLICK, {
    section_name: source,
    category_name: source,
    category_id: '',
    category_position: '',
    screen_name: homePage,
    page_type: homePage,
    product_type: getLocalizedText('GAHomecare.purchaseType'),
  });
}
