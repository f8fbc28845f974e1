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
import { HeaderWithSearch } from '../components/HeaderWithSearch';
import type { LandingPageRecord } from '../../data/landing';
import { CategoryListGrid } from '../components/CategoryListGrid';
import { BannersCarousel } from '../../components/BannersCarousel';
import { ProductSection } from '../components/ProductSection';
import { LandingPageSkeleton } from '../components/ShopSkeletons';
import { RecommendedRows } from '../components/RecommendedRows';
import { sectionsOf, type PlacedSection } from '../logic/pageSections';
import { useLandingPage } from '../logic/useLandingPage';
import { getAnalyticsPage } from '../../shared/analyticsContext';

/** A page of offers that the pharmacy's editors have put together. */
export function LandingPage({ route: { params } }: ScreenProps<'EpharmacyLandingPage'>) {
  const t = useText();
  const page = useLandingPage(safeDecodeURIComponent(params?.landingPageName));
  const isMissing = !page.data && !!page.error;
  const isTold = useRef(false);
  useEffect(() => {
    // The page is read again for another address, but the failure is told once.
    if (!isMissing || isTold.current) return;
    isTold.current = true;
    const back = { text: t('Splash.btnOk'), onPress: goBackOrHome };
    // There is nothing on the page to stay for.
    showAlert('', t('Button.alertMsg'), back, { cancelable: false });
  }, [isMissing]);

  return (
    <Screen
      header={
        <HeaderWithSearch
          title={page.data?.metaDetails?.name}
          pageType={GA_EVENT_PAGE_TYPE.DEALS_PAGE}
          screenName={GA_EVENT_SCREEN_NAMES.DEALS}
        />
      }
      style={styles.page}
    >
      <View style={styles.place}>
        <LocationView />
      </View>
      {page.data ? <Sections page={page.data} /> : !isMissing && <LandingPageSkeleton />}
    </Screen>
  );
}

function Sections({ page }: { page: LandingPageRecord }) {
  const { params } = useRoute();
  const pageTitle = page.metaDetails?.name ?? '';
  return (
    <>
      {sectionsOf(page).map(section => (
        <Section key={section.kind} section={section} pageTitle={pageTitle} />
      ))}
      <RecommendedRows pageKey={PAGE_KEYS.AE_LANDING} page={getAnalyticsPage(params)} />
    </>
  );
}

function Section({ section, pageTitle }: { section: PlacedSection; pageTitle: string }) {
  const { kind, visible, items } = section;
  if (kind === 'productCarousels' || kind === 'productGrid')
    return <ProductSection section={section} pageTitle={pageTitle} />;
  if (!visible || !items?.length) return null;
  if (kind === 'banners')
    return (
      <View style={items.length > 1 && styles.banners}>
        <BannersCarousel section={section} />
      </View>
    );
  if (kind === 'categoryList' || kind === 'categoryListGrid') return <CategoryListGrid section={section} />;
  return null;
}

const styles = StyleSheet.create({
  page: { gap: 16, paddingTop: 4, paddingHorizontal: 0, paddingBottom: 56 },
  // The frame is invisible on this background, so the text is aligned with the rest of the page.
  place: { marginBottom: -8, paddingHorizontal: 4, zIndex: 1 },
  // There is room enough below the dots.
  banners: { marginBottom: -16 },
});
