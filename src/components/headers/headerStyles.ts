import { StyleSheet, type TextStyle } from 'react-native';
import type { LegacyTheme } from '@/base/theme/legacy';
import type { OrbiskTheme } from '@/base/theme/orbisk';
import { textAlignStart } from '@/platform/layoutDirection';

/** All bars at the top of a screen have the same height. */
export const HEADER_HEIGHT = 56;

interface ThemeStyles {
  background: string;
  line: string;
  badge: string;
  headerTitle: TextStyle;
  dialogHeaderTitle: TextStyle;
  descTitle: TextStyle;
  rightText: TextStyle;
  notificationText: TextStyle;
}

function createStyles({ background, line, badge, ...texts }: ThemeStyles) {
  const bar = {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: 16,
    minHeight: HEADER_HEIGHT,
    paddingVertical: 8,
    backgroundColor: background,
  } as const;
  const start = textAlignStart as 'left';
  return StyleSheet.create({
    container: { ...bar, borderBottomWidth: 1, borderBottomColor: line },
    witoutBottomBorder: bar,
    left: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
    names: { flex: 1 },
    right: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    // An image stays close to the text that labels it.
    explained: { gap: 4 },
    // The arrow of a menu follows the selected text.
    menu: { flexDirection: 'row-reverse' },
    image: { width: 24, height: 24 },
    turned: { transform: [{ scaleX: -1 }] },
    notificationImageStyle: {
      position: 'absolute',
      top: -8,
      end: -8,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: badge,
    },
    ...texts,
    descTitle: { ...texts.descTitle, textAlign: start },
    headerTitle: { ...texts.headerTitle, textAlign: start },
    dialogHeaderTitle: { ...texts.dialogHeaderTitle, textAlign: start },
  });
}

export function HeaderWithIconsStyles({ colors, fonts: { DAVuved: face }, fontSize }: LegacyTheme) {
  return createStyles({
    background: colors.deliveryBackgound,
    line: colors.line,
    badge: colors.darkBlue,
    headerTitle: { ...face.bold, ...fontSize.fontSize18, color: colors.text.headerText },
    dialogHeaderTitle: { ...face.semiBold, ...fontSize.fontSize16, color: colors.text.headerText },
    descTitle: { ...face.regular, ...fontSize.fontSize14, color: colors.fiord },
    rightText: { ...face.bold, ...fontSize.fontSize16, color: colors.button.primaryColor },
    notificationText: { ...face.bold, ...fontSize.fontSize10, color: colors.white },
  });
}

export function StyleWithOrbiskTheme({ colors, typography }: OrbiskTheme) {
  const { neutralColors: neutral, primaryBlueColors: blue } = colors;
  return createStyles({
    background: neutral.white,
    line: neutral._50,
    badge: blue._700,
    headerTitle: { ...typography.heading_1_18_bold, color: neutral._900 },
    dialogHeaderTitle: { ...typography.subhead_16_semiBold, color: neutral._900 },
    descTitle: { ...typography.default_14_regular, color: neutral._400 },
    rightText: { ...typography.subhead_16_bold, color: blue._700 },
    notificationText: { ...typography.subtle_10_bold, color: neutral.white },
  });
}
