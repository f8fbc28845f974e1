import { StyleSheet } from 'react-native';
import { GA_LOG_EVENT_SEARCH } from '@/base/analytics/names/pharmacyEvents';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { fieldBorder } from '@/base/theme/colors';
import type { LegacyTheme } from '@/base/theme/legacy';
import { useThemeOr, type OrbiskTheme } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { commonAnalyticsBarcode } from '@/server/network/errorTexts';
import { Press } from '../buttons/Press';
import { Graphic } from '../images/Graphic';
import { SearchField, type SearchFieldProps } from './SearchField';
import { TypeWriterHint } from './TypeWriterHint';
import { getCategory, useVelmoLensPermissions, type SearchRoute } from './useVelmoLensPermissions';

type Props = SearchFieldProps & {
  theme?: AnyTheme;
  route?: SearchRoute;
  /** Shows a button that opens the camera to search by barcode. */
  barcodeScanIconEnabled?: boolean;
};

function analyticsBarcodeClick({ params = {} }: SearchRoute) {
  const getName = (
    screenParam: 'screen_name' | 'page_type',
    eventParam: 'eventScreenName' | 'eventPageType',
  ) => params[screenParam] || params[eventParam] || params.dynamic_props?.[screenParam];
  commonAnalyticsBarcode(GA_LOG_EVENT_SEARCH.BARCODE_SCANNER_CLICK, {
    screen_name: getName('screen_name', 'eventScreenName'),
    page_type: getName('page_type', 'eventPageType'),
    pellio_category: getCategory({ params }),
  });
}

/**
 * The search field of the search screens. With `showButton` it is a button that opens them. Without a placeholder from
 * the caller, an animated hint shows what the user can search for.
 */
export function SearchBar({ theme, route = {}, barcodeScanIconEnabled = false, ...rest }: Props) {
  const styles = pickStyles(useThemeOr(theme), { legacy: Styles, orbisk: StylesOrbisk });
  return (
    <SearchField {...rest} styles={styles} hint={<TypeWriterHint style={[styles.input, styles.hint]} />}>
      {barcodeScanIconEnabled && <BarcodeButton route={route} />}
    </SearchField>
  );
}

function BarcodeButton({ route }: { route: SearchRoute }) {
  const t = useText();
  const { permissionNavigation, renderBottomModal } = useVelmoLensPermissions({ route });
  return (
    <>
      <Press
        style={barcodeStyles.button}
        pressedOpacity={0.6}
        accessibilityLabel={t('Search.scanBarcode')}
        onPress={() => {
          void permissionNavigation();
          analyticsBarcodeClick(route);
        }}
      >
        <Graphic source={CommonImages.BARCODE} style={barcodeStyles.icon} />
      </Press>
      {renderBottomModal()}
    </>
  );
}

const barcodeStyles = StyleSheet.create({ button: { padding: 11 }, icon: { width: 22, height: 22 } });

interface ThemeStyles {
  background: string;
  focused: string;
  hint: string;
  text: { fontFamily: string; fontSize: number; color: string };
}

const createStyles = ({ background, focused, hint, text }: ThemeStyles) =>
  StyleSheet.create({
    bar: {
      gap: 8,
      marginHorizontal: 16,
      paddingStart: 12,
      borderWidth: 1,
      borderRadius: 10,
      borderColor: fieldBorder,
      backgroundColor: background,
    },
    focusedBar: { borderColor: focused },
    icon: { width: 18, height: 18, tintColor: hint },
    input: { ...text, textAlign: 'start' },
    hint: { color: hint },
  });

const Styles = ({ colors, fonts, fontSize }: LegacyTheme) =>
  createStyles({
    background: colors.white,
    focused: colors.button.primaryColor,
    hint: colors.serchText,
    text: { ...fonts.DAVuved.medium, ...fontSize.fontSize16, color: colors.primaryText },
  });

const StylesOrbisk = ({ colors: { neutralColors, primaryColors }, typography }: OrbiskTheme) => {
  const { fontFamily, fontSize } = typography.subhead_16_medium;
  return createStyles({
    background: neutralColors._25,
    focused: primaryColors._700,
    hint: neutralColors._400,
    text: { fontFamily, fontSize, color: neutralColors._900 },
  });
};
