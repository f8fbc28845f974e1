import { isRecord } from '@/base/helpers/json';
import { COMPONENT_TYPE } from '@/base/constants/content';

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
  /** The space above and below, if it isn't the usual one. */
  room?: { paddingTop?: number; paddingBottom?: number };
}

const narrow = { paddingTop: 8, paddingBottom: 8 };

/** The present kinds of blocks, by their names on older pages. */
const kinds: Record<string, Kind | undefined> = {
  hero_banner: { __component: 'banner.hero-carousel', room: { paddingBottom: 28 } },
  [COMPONENT_TYPE.HERO_PROMO_BANNER]: {
    __component: 'banner.hero-carousel',
    reportedAs: 'Promotional Banner',
    room: narrow,
  },
  [COMPONENT_TYPE.OLD_PROMO_BANNER]: {
    __component: 'banner.promotional-banner',
    reportedAs: 'Hero Banner',
    room: narrow,
  },
  express_banner: { __component: 'banner.express-banner' },
  two_in_one_banner: { __component: 'grid.two-in-one', room: narrow },
  four_in_one_banner: { __component: 'grid.four-in-one', room: { paddingTop: 12, paddingBottom: 12 } },
  five_in_one_banner: { __component: 'grid.five-in-one', room: narrow },
  [COMPONENT_TYPE.SIX_IN_ONE_BANNER]: { __component: 'block.categories' },
  categories: { __component: 'block.categories' },
  html: { __component: 'block.html-card' },
  info_card: { __component: 'block.info-cards' },
  quick_links: { __component: 'block.quick-links' },
  clinics_near_by: { __component: 'block.clinics-near-by' },
  facilities: { __component: 'block.facilities' },
  new_doctors: { __component: 'block.new-doctors' },
  instant_booking: { __component: 'banner.instant-booking' },
  health_profile: { __component: 'block.health-profile', room: narrow },
  products: { __component: 'block.products' },
  clinic_packages: { __component: 'block.health-packages' },
  partner_packages: { __component: 'block.partner-packages' },
  homecare_services: { __component: 'block.homecare-services', room: narrow },
  homecare_packages: { __component: 'block.homecare-packages', room: narrow },
  quick_booking: { __component: 'banner.quick-booking' },
};

/** Here a title is only what editors call the banner. */
const hasNoHeading = /^(banner|grid)\./;

const toItem = (item: Record<string, unknown>) => ({
  ...item,
  title: item.name ?? item.categoryName ?? item.title,
  description: item.shortDescription,
  mobile: { url: item.imageMobile ?? item.icon ?? item.image },
  mobileLink: item.linkMobile,
});

/** Turns the blocks of an older page that are for phones into the present form. */
export function fromOlderPage(template: readonly TemplateComponent[]): Record<string, unknown>[] {
  const isForPhones = ({ platform }: TemplateComponent) => platform === 'Both' || platform === 'Mobile';
  // If no block says for which platform it is, all are shown.
  const shown = template.some(isForPhones) ? template.filter(isForPhones) : template;
  return shown.map(component => {
    const { component_type, bgColor, infoCardImages, viewAll, linkMobileViewAll } = component;
    const items = component.items ?? infoCardImages;
    const kind = kinds[component_type ?? ''] ?? { __component: String(component_type) };
    const isUntitled = infoCardImages ? !component.showTitle : hasNoHeading.test(kind.__component);
    return {
      ...component,
      // That of an express banner is spoken, and not drawn.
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
