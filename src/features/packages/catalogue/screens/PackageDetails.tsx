/*
 * Shows one package with a bar to buy it, and decides where a purchase continues. One query
 * supplies the package and its nearest clinics, and the body, the share button and the bar all
 * wait for it. Buying first passes redirectBeforePurchase, which may open the sign-in or the
 * profile instead. After that, a package that allows samples at home goes straight to the checkout
 * with the nearest clinic, and others go to ClinicList.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { analyticsAddPackageToCart, analyticsPackageDetailsViewed } from '@/base/analytics/events/packages';
import { fbAnalyticsProceedToBuyPackage, fbAnalyticsViewPackageDetails } from '@/base/analytics/socialEvents';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { useCurrency } from '@/components/money/useCurrency';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { usePatientToBookFor } from '@/features/person/shared/usePatientToBookFor';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { errorMessageToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';
import { BuyBar } from '../../components/BuyBar';
import { OfferBody } from '../components/OfferBody';
import { RelatedPackages } from '../components/RelatedPackages';
import { readPackageWithClinics } from '../logic/readPackageWithClinics';
import { redirectBeforePurchase } from '../logic/redirectBeforePurchase';
import { sharePackage } from '../logic/sharePackage';

/**
 * Names this screen as the referrer of the screens it opens. Its own events use the referrer from
 * the route instead.
 */
const referrerPage = 'Package Detail';

/** One of our own packages: its examinations, its price, and the clinics that offer it. */
export function PackageDetails({ route: { params } }: ScreenProps<'PackageDetails'>) {
  const t = useText();
  const currency = useCurrency();
  const navigation = useNavigation();
  const { packageId, screenName, facilityID } = params;
  const { patient, choose } = usePatientToBookFor(params.profileId);
  // Goes to the checkout only on the direct path. ClinicList gets `profileId` and makes a callback
  // of its own.
  const onPatient = useScreenCallback('patient', choose);
  const query = useQuery({ packageId: String(packageId), ...useDistanceOrigin() }, readPackageWithClinics);
  // Both are undefined until the query has an answer. Later, `clinics` alone can be missing, if
  // only that request failed.
  const { offer, clinics } = query.data ?? {};
  const { netPrice, savedAmount } = offer ?? {};

  // Depends on the id alone, so that loading the same package again, which gives a new object,
  // doesn't count as another view. While nothing has loaded, the effect returns early, and it runs
  // again once the id is there.
  useEffect(() => {
    if (!offer) return;
    analyticsPackageDetailsViewed({
      item: offer,
      referrerPage: params.referrerPage,
      facilityId: facilityID,
      facilityName: params.facilityName,
    });
    void fbAnalyticsViewPackageDetails({
      packageId: offer.packageId,
      packageName: offer.name,
      currency: 'AED',
      value: offer.netPrice,
    });
  }, [offer?.packageId]);

  // The bar that calls this is rendered only with an `offer`, which is what makes `offer!` valid.
  // Both events are sent before the redirect, so they also count guests and users with an
  // incomplete profile.
  function buy() {
    void fbAnalyticsProceedToBuyPackage({
      packageId: offer!.packageId,
      packageName: offer!.name,
      currency: 'AED',
      value: netPrice,
    });
    analyticsAddPackageToCart({
      item: offer,
      referrerPage: params.referrerPage,
      facilityId: facilityID,
      facilityName: params.facilityName,
    });
    // True means that another screen is already open. Going on would put a second one on top of
    // it.
    if (redirectBeforePurchase({ packageId, facilityID })) return;
    if (!offer!.isHomeSampleCollectionAllowed)
      return navigation.navigate('ClinicList', {
        packageDetail: offer!,
        screenName,
        facilityID,
        referrerPage,
        referrer_page: referrerPage,
        profileId: params.profileId,
      });
    // The nearest clinic takes the samples at home. The booking needs the id of that clinic.
    if (!clinics) return query.refetch();
    // Here the list has been read, so an empty one means that no clinic offers the package. A
    // missing list was requested again above, and the user has to press the button once more.
    const [nearest] = clinics;
    if (!nearest) return errorMessageToast(t('PackageDetails.noClinic'));
    // Passes the clinic as `defaultHomeClinicID`, whereas ClinicList passes a whole
    // `clinicDetails`.
    navigation.navigate('PackageCheckout', {
      userId: patient?.id ?? '',
      packageDetails: offer!,
      defaultHomeClinicID: nearest.facilityId,
      referrerPage,
      onPatient,
    });
  }

  // A missing or unreadable amount becomes 0, which hides the note about savings. For example,
  // "25" gives 25 and shows the note, while undefined gives NaN and then 0.
  const saved = Number(savedAmount) || 0;
  // Only an explicit `false` ends the sale: a package without the flag can be bought. When it has
  // ended, the note says so in place of the savings, and the button is disabled.
  const isSold = offer?.isActive !== false;
  return (
    <Screen
      header={
        <WithIconsContainer
          title={t('PackageDetails.title')}
          handleNavigation={goBackOrHome}
          {...(offer && {
            rightIcon: CommonImages.ICON_SHARE,
            rightIconLabel: t('ShareIcon.share'),
            // The route's `params` supply the referrer and the screen name for the share events.
            onPressRightIcon: () => void sharePackage(offer, params),
          })}
        />
      }
      style={{ padding: 0, paddingBottom: 24 }}
      footer={
        offer && (
          <BuyBar
            amount={netPrice}
            note={
              isSold
                ? saved > 0
                  ? t('PackageDetails.saves', { amount: getPriceWithCurrency(saved, currency) })
                  : undefined
                : t('PackageListing.packageNoMoreExisting')
            }
            title={t('PackageDetails.proceedtoBuy')}
            isDisabled={!isSold}
            onPress={buy}
          />
        )
      }
    >
      <QueryBody query={query}>
        {details => (
          <>
            <OfferBody {...details} />
            <RelatedPackages packageId={String(packageId)} profileId={patient?.id} />
          </>
        )}
      </QueryBody>
    </Screen>
  );
}
