import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { analyticsSpecialityClick } from '@/base/analytics/events/doctors';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { SearchImages } from '@/base/pictures/searchImages';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { CustomSvgUri } from '@/components/images/CustomSvgUri';
import { Graphic } from '@/components/images/Graphic';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { ErrorBody, LoadingBody, QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { SearchBar } from '@/components/search/SearchBar';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getAllSpecialityList } from '../../data/doctors';
import type { SpecialityItem } from '../../data/types';
import { HighlightedText } from '../../shared/cards/HighlightedText';
import { getSpecialityName } from '../../shared/getSpecialityName';
import { useSpecialitySearch } from '../logic/useSpecialitySearch';

/** All specialities, with a search field. A speciality opens the list of its doctors. */
export function AllSpeciality({ route: { params = {} } }: ScreenProps<'AllSpeciality'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  const [query, setQuery] = useState('');
  const specialities = useQuery({ pageSize: 100 }, params => sendRequest(getAllSpecialityList, { params }));
  const results = useSpecialitySearch(specialities.data && (specialities.data.data ?? []), query);

  function open(speciality: SpecialityItem) {
    if (params.onChoose) {
      params.onChoose(speciality);
      return navigation.goBack();
    }
    const { name } = speciality;
    const page = GA_EVENT_PAGE_TYPE.SPECIALITY_LISTING_PAGE;
    analyticsSpecialityClick({
      screenName: 'all_speciality',
      pageType: page,
      speciality: name,
      section: '',
      referrer: params.referrerPage,
    });
    const { mode } = params;
    navigation.navigate('DoctorListing', {
      title: name,
      mode,
      isFromSpeciality: true,
      profileId: undefined,
    });
  }

  return (
    <Screen
      scrolls={false}
      header={
        <WithIconsContainer title={t('DoctorListing.specialityTitle')} handleNavigation={goBackOrHome} />
      }
    >
      <SearchBar
        showImage
        value={query}
        onChangeText={setQuery}
        placeholderText={t('Specialities.search')}
        returnKeyType="search"
        customSearchContainerStyle={styles.search}
        resultCount={query ? results.data?.length : undefined}
      />
      <QueryBody query={specialities}>
        {() => (
          <FlatList
            data={results.data}
            keyExtractor={({ id }) => id}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.list}
            ListEmptyComponent={
              results.data ? (
                <PlaceholderView
                  image={SearchImages.NO_SEARCH_FOUND}
                  title={t('Search.noResultsFound')}
                  description={t('Search.noResultsFoundDesc')}
                />
              ) : results.error ? (
                <ErrorBody error={results.error} onRetry={results.refetch} />
              ) : (
                <LoadingBody />
              )
            }
            renderItem={({ item }) => (
              <Press onPress={() => open(item)} pressedOpacity={0.6} style={styles.row}>
                <View style={styles.sign}>
                  <CustomSvgUri uri={item.imageUrl ?? ''} width={28} height={28} />
                </View>
                <HighlightedText text={getSpecialityName(item)} searchTerms={[query]} style={styles.name} />
                <Graphic
                  source={CommonImages.IC_RIGHT_INDICATOR}
                  style={[styles.arrow, isRTL() && styles.turned]}
                />
              </Press>
            )}
          />
        )}
      </QueryBody>
    </Screen>
  );
}

const Styles = ({ border, colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    search: { marginVertical: 12 },
    list: { flexGrow: 1, paddingHorizontal: 16, paddingBottom: 16 },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 16,
      minHeight: 72,
      paddingVertical: 12,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    sign: {
      width: 48,
      height: 48,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 24,
      backgroundColor: colors.primary_100,
    },
    name: { ...typography.subhead_medium, flex: 1, color: text.text_heading },
    arrow: { width: 20, height: 20 },
    turned: { transform: [{ scaleX: -1 }] },
  });
