import { StyleSheet } from 'react-native';
import { commonAnalyticsBarcode } from '@/server/network/errorTexts';
import { GA_LOG_EVENT_SEARCH } from '@/base/analytics/names/pharmacyEvents';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import type { LegacyTheme } from '@/base/theme/legacy';
import { useThemeOr, type OrbiskTheme } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { fieldEdge } from '@/base/theme/ramps';
import { Press } from '../buttons/Press';
import { Graphic } from '../images/Graphic';
import { SearchField, type SearchFieldProps } from './SearchField';
import { TypeWriterHint } from './TypeWriterHint';
import { categoryOf, useVelmoLensPermissions, type SearchRoute } from './useVelmoLensPermissions';

type Props = SearchFieldProps & {
  theme?: AnyTheme;
  route?: SearchRoute;
  /** Offers the camera to search by barcode. */
  barcodeScanIconEnabled?: boolean;
};

function analyticsBarcodeClick({ params = {} }: SearchRoute) {
  const named = (own: 'screen_name' | 'page_type', ofEvent: 'eventScreenName' | 'eventPageType') =>
    params[own] || params[ofEvent] || params.dynamic_props?.[own];
  commonAnalyticsBarcode(GA_LOG_EVENT_SEARCH.BARCODE_SCANNER_CLICK, {
    screen_name: named('screen_name', 'eventScreenName'),
    page_type: named('page_type', 'eventPageType'),
    pellio_category: categoryOf({ params }),
  });
}

/**
 * The search field of the search screens, and with `showButton` the way to them. Without a hint from the caller it
 * types out by itself what can be searched for.
 */
export function SearchBar({ theme, route = {}, barcodeScanIconEnabled = false, ...given }: Props) {
  const styles = pickStyles(useThemeOr(theme), { legacy: Styles, orbisk: StylesOrbisk });
  return (
    <SearchField {...given} styles={styles} hint={<TypeWriterHint style={[styles.input, styles.hint]} />}>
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
        style={barcode.button}
        heldOpacity={0.6}
        accessibilityLabel={t('Search.scanBarcode')}
        onPress={() => {
          void permissionNavigation();
          analyticsBarcodeClick(route);
        }}
      >
        <Graphic source={CommonImages.BARCODE} style={barcode.icon} />
      </Press>
      {renderBottomModal()}
    </>
  );
}

const barcode = StyleSheet.create({ button: { padding: 11 }, icon: { width: 22, height: 22 } });

interface Look {
  background: string;
  focused: string;
  hint: string;
  text: { fontFamily: string; fontSize: number; color: string };
}

const shapes = ({ background, focused, hint, text }: Look) =>
  StyleSheet.create({
    bar: {
      gap: 8,
      marginHorizontal: 16,
      paddingStart: 12,
      borderWidth: 1,
      borderRadius: 10,
      borderColor: fieldEdge,
      backgroundColor: background,
    },
    focusedBar: { borderColor: focused },
    icon: { width: 18, height: 18, tintColor: hint },
    input: { ...text, textAlign: 'start' },
    hint: { color: hint },
  });

const Styles = ({ colors, fonts, fontSize }: LegacyTheme) =>
  shapes({
    background: colors.white,
    focused: colors.button.primaryColor,
    hint: colors.serchText,
    text: { ...fonts.DAVuved.medium, ...fontSize.fontSize16, color: colors.primaryText },
  });

const StylesOrbisk = ({ colors: { neutralColors, primaryColors }, typography }: OrbiskTheme) => {
  const { fontFamily, fontSize } = typography.subhead_16_medium;
  return shapes({
    background: neutralColors._25,
    focused: primaryColors._700,
    hint: neutralColors._400,
    text: { fontFamily, fontSize, color: neutralColors._900 },
  });
};
