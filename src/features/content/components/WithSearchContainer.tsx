import { useNavigation, useRoute } from '@react-navigation/native';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { searchHints } from '@/base/constants/searchHint';
import { SEARCH_TYPE } from '@/base/helpers/businessLines';
import { globalSearchNavigation } from '@/base/helpers/globalSearch';
import { isRoute } from '@/base/navigation/ref';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { SearchBar } from '@/components/search/SearchBar';

const { HC_HOMEPAGE } = HomecareAutomationIds;

/** The part of the app that the search looks through first, by the page on which the user opens the search. */
const modules = new Map<string, string>([
  ['carevia', SEARCH_TYPE.CAREVIA],
  ['teleconsultation', SEARCH_TYPE.TELECONSULTATION],
  ['zeko', 'ZEKO'],
  ['homecare', SEARCH_TYPE.HOMECARE],
]);

interface Props {
  /** The page that contains the button. Without it, the search looks in the pharmacy first. */
  identifier?: string;
  handleSearchAnalytics?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The button that opens the search. It is hidden if the app has no search. */
export function WithSearchContainer({ identifier = '', handleSearchAnalytics, style }: Props) {
  const navigation = useNavigation();
  const route = useRoute();
  const t = useText();
  const params = (route.params ?? {}) as ScreenViewParams;
  if (!isRoute('GlobalSearchView')) return null;
  const moduleType = modules.get(identifier) ?? SEARCH_TYPE.EPHARMACY;
  const hint = searchHints[moduleType];

  function search() {
    handleSearchAnalytics?.();
    const context = {
      moduleType,
      referrerPage: route.name,
      eventPageType: route.name,
      eventScreenName: params.screen_name ?? '',
      pellioCategory: params.dynamic_props?.pellio_category ?? params.pellio_category,
    };
    globalSearchNavigation(true, context, navigation);
  }
  return (
    <View style={style} {...renderAutomationIDs(HC_HOMEPAGE.SEARCH_BAR_VIEW)}>
      <SearchBar
        showImage
        showButton
        onPress={search}
        buttonID={HC_HOMEPAGE.CLICK_SEARCH}
        placeholderText={hint && t(hint)}
        // On the page for care at home only services are searched, which have no barcodes.
        barcodeScanIconEnabled={moduleType !== SEARCH_TYPE.HOMECARE && isRoute('VelmoLens')}
        route={{ params }}
      />
    </View>
  );
}
