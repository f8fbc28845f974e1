import { useNavigation, useRoute } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { SEARCH_TYPE } from '@/base/helpers/businessLines';
import { globalSearchNavigation } from '@/base/helpers/globalSearch';
import { goBackOrHome } from '@/base/navigation/home';
import { isRoute } from '@/base/navigation/ref';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { mirroredInRTL } from '@/base/pictures/picture';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { SearchBar } from '@/components/search/SearchBar';
import { CartIcon } from '../../components/CartIcon';

const backIcon = mirroredInRTL(CommonImages.ARROW_LEFT);

interface Props {
  title?: string;
  /** False for the first page of a tab, which has no back button. */
  hasBackButton?: boolean;
  /** The names of the current page in the reports about the search. */
  pageType: string;
  screenName: string;
}

/** The header of the shop's pages: the title, the cart and the search field. */
export function HeaderWithSearch({ title, hasBackButton = true, pageType, screenName }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  const route = useRoute();
  const params = route.params as ScreenViewParams | undefined;

  const openSearch = () =>
    globalSearchNavigation(
      true,
      {
        moduleType: SEARCH_TYPE.EPHARMACY,
        referrerPage: route.name,
        eventPageType: pageType,
        eventScreenName: screenName,
        pellioCategory: params?.dynamic_props?.pellio_category ?? params?.pellio_category,
      },
      navigation,
    );

  return (
    <View style={styles.head}>
      <View style={styles.row}>
        {hasBackButton && (
          <Press
            onPress={goBackOrHome}
            pressedOpacity={0.6}
            accessibilityLabel={t('Header.back')}
            style={styles.back}
          >
            <Graphic source={backIcon} style={styles.arrow} />
          </Press>
        )}
        <Text accessibilityRole="header" maxFontSizeMultiplier={1.5} numberOfLines={2} style={styles.title}>
          {preventLineBreaks(title)}
        </Text>
        <CartIcon />
      </View>
      <SearchBar
        showImage
        showButton
        hideclose
        placeholderText={t('EpharmacyHome.searchPlaceholder')}
        onPress={openSearch}
        barcodeScanIconEnabled={isRoute('VelmoLens')}
        route={{ params }}
      />
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    head: {
      gap: 4,
      paddingBottom: 12,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    row: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 52, paddingHorizontal: 16 },
    back: { width: 44, height: 44, marginStart: -10, alignItems: 'center', justifyContent: 'center' },
    arrow: { width: 24, height: 24 },
    title: { ...typography.headline_bold, flex: 1, color: text.text_heading },
  });
