import { useRoute } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { PAGE_KEYS } from '@/base/helpers/flags';
import { safeDecodeURIComponent } from '@/base/helpers/links';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { Screen } from '@/components/screen/Screen';
import { LocationView } from '@/features/places/shared/LocationView';
import { showAlert } from '@/platform/alerts';
import { BannersCarousel } from '../../components/BannersCarousel';
import type { LandingPageRecord } from '../../data/landing';
import { getAnalyticsPage } from '../../shared/analyticsContext';
import { CategoryListGrid } from '../components/CategoryListGrid';
import { HeaderWithSearch } from '../components/HeaderWithSearch';
import { ProductSection } from '../components/ProductSection';
import { RecommendedRows } from '../components/RecommendedRows';
import { LANDING_BANNER_RATIO, LandingPageSkeleton } from '../components/ShopSkeletons';
import { getSections, type SectionWithKind } from '../logic/pageSections';
import { useLandingPage } from '../logic/useLandingPage';

/** A page with offers that the pharmacy's editors have configured. */
export function LandingPage({ route: { params } }: ScreenProps<'EpharmacyLandingPage'>) {
  const t = useText();
  const pageQuery = useLandingPage(safeDecodeURIComponent(params?.landingPageName));
  const isMissing = !pageQuery.data && !!pageQuery.error;
  const isReported = useRef(false);
  useEffect(() => {
    // The page is read again for another delivery zone, but the failure is shown only once.
    if (!isMissing || isReported.current) return;
    isReported.current = true;
    const button = { text: t('Splash.btnOk'), onPress: goBackOrHome };
    // The page is empty, so the alert always leads back.
    showAlert('', t('Button.alertMsg'), button, { cancelable: false });
  }, [isMissing]);

  return (
    <Screen
      header={
        <HeaderWithSearch
          title={pageQuery.data?.metaDetails?.name}
          pageType={GA_EVENT_PAGE_TYPE.DEALS_PAGE}
          screenName={GA_EVENT_SCREEN_NAMES.DEALS}
        />
      }
      style={styles.page}
    >
      <View style={styles.place}>
        <LocationView />
      </View>
      {pageQuery.data ? <Sections page={pageQuery.data} /> : !isMissing && <LandingPageSkeleton />}
    </Screen>
  );
}

function Sections({ page }: { page: LandingPageRecord }) {
  const { params } = useRoute();
  const pageTitle = page.metaDetails?.name ?? '';
  return (
    <>
      {getSections(page).map(section => (
        <Section key={section.kind} section={section} pageTitle={pageTitle} />
      ))}
      <RecommendedRows pageKey={PAGE_KEYS.AE_LANDING} page={getAnalyticsPage(params)} />
    </>
  );
}

function Section({ section, pageTitle }: { section: SectionWithKind; pageTitle: string }) {
  const { kind, visible, items } = section;
  if (kind === 'productCarousels' || kind === 'productGrid')
    return <ProductSection section={section} pageTitle={pageTitle} />;
  if (!visible || !items?.length) return null;
  if (kind === 'banners')
    return (
      <View style={items.length > 1 && styles.banners}>
        <BannersCarousel section={section} ratio={LANDING_BANNER_RATIO} />
      </View>
    );
  if (kind === 'categoryList' || kind === 'categoryListGrid') return <CategoryListGrid section={section} />;
  return null;
}

const styles = StyleSheet.create({
  page: { gap: 16, paddingTop: 4, paddingHorizontal: 0, paddingBottom: 56 },
  // The frame is invisible on this background, so the text is aligned with the rest of the page.
  place: { marginBottom: -8, paddingHorizontal: 4, zIndex: 1 },
  // The dots already have enough space below them.
  banners: { marginBottom: -16 },
});
