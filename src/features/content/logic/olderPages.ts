import { COMPONENT_TYPE } from '@/base/constants/content';
import { isRecord } from '@/base/helpers/json';

/** A block of an older page. Its entries are in `items`. */
export interface TemplateComponent {
  component_type?: string;
  platform?: string;
  bgColor?: string;
  items?: unknown;
  /** The entries of information cards. Their title is only shown with `showTitle`. */
  infoCardImages?: unknown;
  showTitle?: boolean;
  viewAll?: unknown;
  linkMobileViewAll?: string;
  [field: string]: unknown;
}

interface Kind {
  __component: string;
  reportedAs?: string;
  /** The padding above and below, if it differs from the default. */
  room?: { paddingTop?: number; paddingBottom?: number };
}

const smallPadding = { paddingTop: 8, paddingBottom: 8 };

/** The present kind of each block, by its `component_type` on older pages. */
const presentKinds: Record<string, Kind | undefined> = {
  hero_banner: { __component: 'banner.hero-carousel', room: { paddingBottom: 28 } },
  [COMPONENT_TYPE.HERO_PROMO_BANNER]: {
    __component: 'banner.hero-carousel',
    reportedAs: 'Promotional Banner',
    room: smallPadding,
  },
  [COMPONENT_TYPE.OLD_PROMO_BANNER]: {
    __component: 'banner.promotional-banner',
    reportedAs: 'Hero Banner',
    room: smallPadding,
  },
  express_banner: { __component: 'banner.express-banner' },
  two_in_one_banner: { __component: 'grid.two-in-one', room: smallPadding },
  four_in_one_banner: { __component: 'grid.four-in-one', room: { paddingTop: 12, paddingBottom: 12 } },
  five_in_one_banner: { __component: 'grid.five-in-one', room: smallPadding },
  [COMPONENT_TYPE.SIX_IN_ONE_BANNER]: { __component: 'block.categories' },
  categories: { __component: 'block.categories' },
  html: { __component: 'block.html-card' },
  info_card: { __component: 'block.info-cards' },
  quick_links: { __component: 'block.quick-links' },
  clinics_near_by: { __component: 'block.clinics-near-by' },
  facilities: { __component: 'block.facilities' },
  new_doctors: { __component: 'block.new-doctors' },
  instant_booking: { __component: 'banner.instant-booking' },
  health_profile: { __component: 'block.health-profile', room: smallPadding },
  products: { __component: 'block.products' },
  clinic_packages: { __component: 'block.health-packages' },
  partner_packages: { __component: 'block.partner-packages' },
  homecare_services: { __component: 'block.homecare-services', room: smallPadding },
  homecare_packages: { __component: 'block.homecare-packages', room: smallPadding },
  quick_booking: { __component: 'banner.quick-booking' },
};

/** On older pages the title of these blocks is only a name for the editors. */
const untitledKinds = /^(banner|grid)\./;

const toItem = (item: Record<string, unknown>) => ({
  ...item,
  title: item.name || item.categoryName || item.title,
  description: item.shortDescription,
  mobile: { url: item.imageMobile || item.icon || item.image },
  mobileLink: item.linkMobile,
});

/** Converts the blocks of an older page to the present format, and leaves out those that aren't for phones. */
export function convertOlderBlocks(template: readonly TemplateComponent[]): Record<string, unknown>[] {
  const isForPhones = ({ platform }: TemplateComponent) => platform === 'Both' || platform === 'Mobile';
  // If no block says for which platform it is, all are shown.
  const visibleBlocks = template.some(isForPhones) ? template.filter(isForPhones) : template;
  return visibleBlocks.map(component => {
    const { component_type, bgColor, infoCardImages, viewAll, linkMobileViewAll } = component;
    const cards = Array.isArray(infoCardImages) && infoCardImages.length ? infoCardImages : undefined;
    const items = cards ?? component.items;
    const kind = presentKinds[component_type ?? ''] ?? { __component: String(component_type) };
    const isUntitled = cards ? !component.showTitle : untitledKinds.test(kind.__component);
    return {
      ...component,
      // Screen readers read the title of an express banner, although it isn't visible.
      ...(isUntitled && {
        title: kind.__component === 'banner.express-banner' ? component.title : undefined,
        subTitle: undefined,
      }),
      ...kind,
      backgroundColor: bgColor,
      viewAll: { showViewAllLink: Boolean(viewAll), mobileLink: linkMobileViewAll },
      media: Array.isArray(items) ? items.filter(isRecord).map(toItem) : undefined,
    };
  });
}
