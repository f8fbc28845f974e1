import { useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import {
  analyticsPartnerBookClick,
  analyticsPartnerPackageShare,
  analyticsPartnerPackageView,
} from '@/base/analytics/events/partnerPackages';
import { globalSearchNavigation } from '@/base/helpers/globalSearch';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import { epharmacyAddressSelector } from '@/base/store/slices/userPreferences';
import { useText } from '@/base/texts/text';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { SearchHeader } from '@/components/search/SearchHeader';
import { shareText } from '@/components/status/shareText';
import { parseLatLong } from '@/features/places/shared/latLong';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { BuyBar } from '../../components/BuyBar';
import { getCareviaPackages } from '../../data/partnerPackages';
import type { CareviaFacility } from '../../data/types';
import { isHomecareFacility } from '../../logic/isHomecareFacility';
import { PartnerBody } from '../components/PartnerBody';
import { PartnerVideos } from '../components/PartnerVideos';
import { partnerLink } from '../logic/partnerLink';

/** One of the partner's packages: its content, its price, and the clinics that offer it. */
export function PackageDetail({ route: { params } }: ScreenProps<'PackageDetail'>) {
  const t = useText();
  const navigation = useNavigation();
  const { latLong } = useSelector(epharmacyAddressSelector());
  const query = useQuery({ id: String(params.id), ...parseLatLong(latLong) }, request =>
    sendRequest(getCareviaPackages, { params: request }),
  );
  useOnReturn(query.refetch);
  const offer = query.data;
  const clinics = (offer?.facilities ?? []).filter(facility => !isHomecareFacility(facility));
  const [chosenId, setChosenId] = useRestorableState<string>('clinic');
  const clinic = clinics.find(({ id }) => id === chosenId) ?? clinics[0];
  const onClinic = useScreenCallback('clinic', (newClinic?: CareviaFacility) => setChosenId(newClinic?.id));
  const onPatient = useScreenCallback('patient', ({ id }: Patient) =>
    navigation.setParams({ profileId: id } as never),
  );

  useEffect(() => {
    if (!offer) return;
    const { name: screen_name, id: page_id } = offer;
    navigation.setParams({ dynamic_props: { screen_name, page_id } } as never);
    analyticsPartnerPackageView(offer, clinics[0], { ...params, screen_name });
  }, [offer?.id]);

  async function share() {
    analyticsPartnerPackageShare(offer!);
    await shareText(t('Services.shareText', { serviceName: offer!.name ?? '', link: partnerLink(offer!) }));
  }
  function book() {
    analyticsPartnerBookClick(offer!, clinic, { ...params, screen_name: offer!.name });
    navigation.navigate('PackagesCheckoutScreen', {
      package: offer!,
      selectedClinic: clinic,
      profileId: params.profileId,
      onPatient,
      onClinic,
    });
  }
  return (
    <Screen
      header={
        <SearchHeader
          showImage
          showButton
          placeholderText={t('PartnerPackage.search')}
          onPress={() => globalSearchNavigation(true, { moduleType: 'carevia' }, navigation)}
        />
      }
      style={{ padding: 0, paddingBottom: 24 }}
      footer={
        offer && (
          <BuyBar
            amount={offer.price}
            previousPrice={offer.base_price}
            currency={offer.currency}
            title={t('PartnerPackage.book')}
            onPress={book}
          />
        )
      }
    >
      <QueryBody query={query}>
        {details => (
          <>
            <PartnerBody
              offer={details}
              clinics={clinics}
              clinic={clinic}
              onChoose={({ id }) => setChosenId(id)}
              onShare={() => void share()}
            />
            <PartnerVideos packageId={String(details.id)} />
          </>
        )}
      </QueryBody>
    </Screen>
  );
}
