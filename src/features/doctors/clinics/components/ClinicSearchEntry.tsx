import { useNavigation, useRoute } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { globalSearchNavigation, type SearchContext } from '@/base/helpers/globalSearch';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { SearchBar } from '@/components/search/SearchBar';

/** A search field on the screens of clinics, which opens the search for doctors. */
export function ClinicSearchEntry({ params, ...event }: SearchContext & { params: ScreenViewParams }) {
  const t = useText();
  const navigation = useNavigation();
  const { name: referrerPage } = useRoute();
  return (
    <SearchBar
      showImage
      showButton
      placeholderText={t('DoctorListing.SearchPlaceholder')}
      customSearchContainerStyle={styles.bar}
      onPress={() =>
        globalSearchNavigation(
          true,
          {
            moduleType: t('GlobalSearch.TeleConsultation'),
            referrerPage,
            pellioCategory: params.dynamic_props?.pellio_category ?? params.pellio_category,
            ...event,
          },
          navigation,
        )
      }
    />
  );
}

const styles = StyleSheet.create({ bar: { marginHorizontal: 0 } });
