import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import {
  analyticsPartnerFilter,
  analyticsPartnerPackageClick,
} from '@/base/analytics/events/partnerPackages';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { SearchImages } from '@/base/pictures/searchImages';
import { epharmacyAddressSelector } from '@/base/store/slices/userPreferences';
import { useText } from '@/base/texts/text';
import { FilterText } from '@/components/filters/FilterText';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { parseLatLong } from '@/features/places/shared/latLong';
import { useQuery } from '@/server/network/useQuery';
import { PartnerTile } from '../../components/PartnerTile';
import type { CareviaPackage } from '../../data/types';
import { readPartnerList } from '../logic/readPartnerList';

/** The partner's packages of one category, or those that match a search. */
export function PackageListing({ route: { params = {} } }: ScreenProps<'PackageListing'>) {
  const t = useText();
  const { navigate } = useNavigation();
  const { id, category = '', search, page_type } = params;
  const [availableAt, setAvailableAt] = useState('');
  const { latLong } = useSelector(epharmacyAddressSelector());
  const query = useQuery(
    { id, search, place: availableAt, position: parseLatLong(latLong) },
    readPartnerList,
  );
  const page = { screen_name: category, page_type };

  function toggleFilter(value: string, display: string) {
    const isCleared = availableAt === value;
    setAvailableAt(isCleared ? '' : value);
    analyticsPartnerFilter(page, display, !isCleared);
  }
  function open(offer: CareviaPackage) {
    analyticsPartnerPackageClick({ ...page, section_name: category }, offer);
    navigate('PackageDetail', { id: offer.id, profileId: undefined });
  }
  const filters = [
    ['clinic', t('MyPackage.atClinic')],
    ['home', t('MyPackage.atHome')],
  ] as const;
  return (
    <Screen
      scrolls={false}
      header={
        <WithIconsContainer
          // A link contains only the id of the category. Its packages contain the name.
          title={category || search || (id ? query.data?.[0]?.category : t('PackageListing.headerTitle'))}
          handleNavigation={goBackOrHome}
        />
      }
    >
      <View style={styles.filters}>
        {filters.map(([value, label]) => (
          <FilterText
            key={value}
            label={label}
            isSelected={availableAt === value}
            onPress={() => toggleFilter(value, label)}
          />
        ))}
      </View>
      <QueryBody
        query={query}
        isEmpty={packages => !packages.length}
        empty={<PlaceholderView image={SearchImages.PACKAGE} title={t('PackageListing.none')} />}
      >
        {packages => (
          <FlatList
            data={packages.filter((_, index) => index % 2 === 0)}
            keyExtractor={offer => offer.id}
            contentContainerStyle={styles.list}
            renderItem={({ item, index }) => {
              const second = packages[index * 2 + 1];
              return (
                <View style={styles.row}>
                  <PartnerTile offer={item} onPress={() => open(item)} />
                  {second ? (
                    <PartnerTile offer={second} onPress={() => open(second)} />
                  ) : (
                    <View style={styles.emptyTile} />
                  )}
                </View>
              );
            }}
          />
        )}
      </QueryBody>
    </Screen>
  );
}

const styles = StyleSheet.create({
  filters: { flexDirection: 'row', gap: 8, padding: 16, paddingBottom: 0 },
  list: { gap: 12, padding: 16 },
  row: { flexDirection: 'row', gap: 12 },
  emptyTile: { flex: 1 },
});
