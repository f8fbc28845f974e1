/*
 * Maps the colour names of the older components to the shared palette, and joins them with font
 * sizes and families into one theme object. The colours are plain data, computed once on loading.
 * Font sizes and families are read through getters, which call the localized styles each time, so
 * the result can follow the current language. `pickStyles` passes this theme to the legacy builder
 * whenever no newer theme applies.
 */
import {
  forest,
  gold,
  green,
  navy,
  neutral,
  orange,
  pink,
  red,
  skeleton,
  teal,
  wine,
  yellow,
} from './colors';
import { hexToRgba } from './hexToRgba';
import { createLocalizedStyles, mulish } from './typography';

/**
 * Shared by all groups below, so headings, names and typed text change together.
 */
const darkText = neutral._900;
/**
 * This is a keyword, not a hexadecimal colour: `hexToRgba` would throw on it.
 */
const transparent = 'transparent';

/**
 * The contrast test reads this whole group. Each colour must reach 4.5 on white unless its name
 * contains `disable`, `nameText2`, `aliceWhite` or `lightGrayBlue`, so a new name is checked
 * without a change to the test.
 */
const text = {
  addressText: green._700,
  addressText1: neutral._700,
  aliceWhite: neutral._25,
  bermudaGrey: neutral._600,
  contentText: neutral._700,
  disableBtnTxt: neutral._400,
  disableText: neutral._500,
  expiredText: red._700,
  fiord: neutral._700,
  headerText: darkText,
  lightGrayBlue: neutral._300,
  lighterBlack: neutral._800,
  nameText: darkText,
  /** For text on the primary colour. */
  nameText2: neutral.white,
  naturalDarkBlue900: navy._1000,
  oslogray: neutral._400,
  pendingText: gold.dark,
  searchGrey: neutral._400,
  searchTextNormal: darkText,
  subText: neutral._400,
  tangaroa: darkText,
  textGreyColor: neutral._400,
  validText: green._700,
};

/**
 * The contrast test picks from this group by name: `placeHolder` and `errorColor` have to be
 * readable on white, and `textInputColor` on `tertiaryBackground`.
 */
const inputText = {
  disableColor: neutral._25,
  disableText: neutral._500,
  errorColor: red._700,
  lighterBlack: neutral._800,
  placeHolder: neutral._400,
  textColor: darkText,
  textInputColor: neutral._700,
  titleColor: neutral._700,
};

/**
 * `denimShadow` is the primary green at a fifth of full opacity. `hexToRgba` runs while the module
 * loads and throws on anything but three or six digits, so the palette entry has to stay a plain
 * hexadecimal colour.
 */
const button = {
  btnDisable: neutral._50,
  denimShadow: hexToRgba(green._700, 0.2),
  primaryColor: green._700,
};

/**
 * The same green as `button.primaryColor`, but set separately: changing one leaves the other as it
 * is.
 */
const icon = { iconDisable: neutral._300, primaryColor: green._700 };
/**
 * Two names for one colour. `tangaroa` also exists in `text` and at the top level, with the same
 * value.
 */
const common = { tangaroa: darkText, textColor: darkText };

/**
 * Go by the value, not the name: `darkBlue` and `confirmBlue` are green, and `blueOff` is the dark
 * text colour. A name can also differ between levels: `aliceWhite` is `neutral._50` here but
 * `neutral._25` in `text`. Entries made by `hexToRgba` are "rgba(...)" strings and cannot be
 * converted a second time. The cast of `loaderGradient` keeps its length of two in the type, where
 * a plain array would be `string[]`.
 */
const colors = {
  text,
  inputText,
  button,
  icon,
  common,
  homeCare: { mainBlue: green._700 },
  ePharmacy: { tabBarColor: green._700 },

  // Surfaces
  aliceWhite: neutral._50,
  backclr: neutral._25,
  background: neutral.white,
  backgroundaliceBlue2: teal._50,
  backgroundazure: green.off,
  backgroundmagnolia: pink.light,
  backgroundwhiteSmoke: red._50,
  bgColor: green.off,
  callBackground: green.medium,
  card: neutral.white,
  categoryBackGround: neutral._25,
  catskillWhite: neutral._25,
  containerBg: green.off,
  deliveryBackgound: neutral.white,
  fantasy: gold._25,
  fourthBackground: neutral._25,
  geyser: neutral._50,
  hawkesBlue: green.medium,
  homeHeader: neutral.white,
  lightBgColor: neutral._25,
  lightBlueBackground: teal._50,
  lightBlueBg: pink.light,
  lightBlueGradient: teal._50,
  lightgrayishGreen: green.medium,
  linkWater: teal._50,
  linkwater: teal._50,
  mainBackground: neutral.white,
  modalBackground: neutral.white,
  muted: neutral._25,
  panache: green.off,
  recentSearchBg: neutral._25,
  secondary: green.medium,
  solitude: neutral._25,
  tertiaryBackground: neutral._50,
  transparent,
  white: neutral.white,
  whitishBack: neutral._25,

  // Dimmed and shaded
  backgroundOpacityColor: neutral._backdrop,
  backgroundOpacityColor06: hexToRgba(navy._1000, 0.6),
  backgroundOpacityRedColorDark: hexToRgba(red._700, 0.2),
  blueShadow: teal._50,
  grayShadow: hexToRgba(neutral.black, 0.12),
  hpShadow: hexToRgba(neutral.black, 0.12),
  infoShadowColor: hexToRgba(green._700, 0.2),
  loaderbg: hexToRgba(neutral.white, 0.6),
  modalShadow: hexToRgba(neutral.black, 0.16),
  modalShadow2: hexToRgba(neutral.black, 0.08),
  shadowColor: neutral.black,

  // Lines
  borderBottom: neutral._50,
  borderColor: neutral._50,
  dotedBorderColor: neutral._100,
  graySeprator: neutral._50,
  lavenderBlue: neutral._50,
  line: neutral._50,
  line1: neutral._100,
  lineDivider: neutral._50,
  margaeryBlue: green._700,
  mercury: neutral._50,
  newBorderGray: neutral._100,
  sepratorGray: neutral._50,
  wheatfield: gold._50,

  // Text and icons
  bermudaGrey: neutral._600,
  black: neutral.black,
  blueOff: darkText,
  dcGrayColor: neutral._700,
  fadeGrey: neutral._400,
  fiord: neutral._700,
  gray: neutral._400,
  gunmetal: neutral._800,
  headerTitle: darkText,
  inputPlaceholderColor: neutral._400,
  lightBlack: neutral._800,
  lighterBlack: neutral._800,
  lightGray: neutral._100,
  lightGrayBlue: neutral._300,
  lightGrayishBlue: neutral._400,
  lightGrayshade: neutral._400,
  lightGraySliderBackground: neutral._100,
  mirageColor: navy._950,
  naturalDarkBlue900: navy._1000,
  neutralDarkBlue: navy._950,
  neutralDarkBlue300: neutral._600,
  onSecondary: forest,
  paleSky: neutral._400,
  popupMsgColor: neutral._700,
  primaryText: darkText,
  serchText: neutral._400,
  slateGray: neutral._600,
  subText: neutral._400,
  tangaroa: darkText,
  textGreyColor: neutral._400,

  // The brand
  americanBlue: forest,
  blueBadge: green._700,
  blueMedium: green.medium,
  confirmBlue: green._700,
  cyanblue2: teal._700,
  darkBlue: green._700,
  gredientColor: green.medium,
  green: green._700,
  highlightedColor: green._700,
  link: green._700,
  loaderGradient: [green._700, teal._700] as [string, string],
  mariner: green._700,
  neptuneBlue: teal._700,
  niagara: teal._700,
  seaGreen: green._700,
  switchGreen: green._700,
  textGreenColor: green._700,

  // Errors and disabled controls
  btnDisable: neutral._500,
  btnDisableBackground: neutral._50,
  disabledColor: neutral._100,
  disabledGray: neutral._500,
  errorColor: red._700,
  errorTextColor: red._700,
  lightErrorColor: red._50,
  redish: red._50,
  secondaryRedColor: red._700,

  // States
  backgroundseashell: orange._50,
  expiredBackground: red._50,
  greendarklight: green.medium,
  incompleteBg: red._50,
  japaneseLaurel: forest,
  lightTreePoppy: yellow._50,
  pendingBackground: yellow._50,
  pendingBg: orange._50,
  pendingText: gold.dark,
  princetonOrange: gold.dark,
  validBackground: green.off,
  verifiedBg: green.off,

  // Accents
  accentGold: gold._800,
  alphonsoMango: yellow._600,
  greenDark: green.medium,
  greenLight: green.off,
  greenStrip: green._700,
  lightGreenish: green.medium,
  lightOrange: yellow._50,
  lightPink: red._50,
  mandalay: gold._900,
  offyellow: yellow._50,
  secondaryOrange: orange._700,
  secondaryOrangePoint25: hexToRgba(orange._700, 0.25),
  selago: pink.light,
  tangyMango: yellow._600,
  tealAccent25: teal._25,
  tealAccent50: teal._50,

  // Health readings
  allergicYellow: yellow._50,
  bloodGroupPink: red._50,
  blueBM: teal._50,
  bmiLow: teal._700,
  bmiModerate: green._700,
  bmiHigh: yellow._600,
  bmiVeryHigh: orange._700,
  bmiExtreme: red._700,
  bmiRisk: wine,
  bpRed: red._50,
  glucoseGreen: green.off,
  ivory: gold._25,
  riskyOrange: orange._50,
  statusBad: red._700,
  statusGood: green._700,
  statusWarning: gold.dark,

  // Loading
  skeleton: skeleton.solid,
  skeletonLoader: skeleton.solid,
};

/**
 * `as const` keeps the numbers as literal types, from which the keys of `FontSizes` are derived.
 * Only listed sizes get a style: 22 is followed by 24, so `fontSize23` is a type error.
 */
const sizes = [
  9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 24, 25, 26, 27, 28, 29, 30, 32, 35, 37, 38, 42, 55,
] as const;
/**
 * Size 20, for example, becomes the key `fontSize20` with the value `{ fontSize: 20 }`.
 */
type FontSizes = { [Size in (typeof sizes)[number] as `fontSize${Size}`]: { fontSize: Size } };

/**
 * `Object.fromEntries` loses the exact keys, so the cast restores them. It is only true while the
 * key pattern here equals the one in `FontSizes`.
 */
const fontSizes = createLocalizedStyles(
  Object.fromEntries(sizes.map(size => [`fontSize${size}`, { fontSize: size }])) as FontSizes,
);
/**
 * The families are named in Mulish only. With Arabic as the current language, the font test
 * expects each of these styles, even the light and italic ones, to have one of the loaded Kufi
 * fonts.
 */
const fontFamilies = createLocalizedStyles({
  bold: { fontFamily: mulish.bold },
  regular: { fontFamily: mulish.regular },
  semiBold: { fontFamily: mulish.semiBold },
  light: { fontFamily: mulish.light },
  medium: { fontFamily: mulish.medium },
  italic: { fontFamily: mulish.italic },
  italic_bold: { fontFamily: mulish.boldItalic },
});

export const fontConfig = {
  // A plain property would keep the fonts of the language that was current on loading. For the
  // same reason, callers should not store the result at module level.
  get DAVuved() {
    return fontFamilies();
  },
};

/** The theme of the older components: named colours, and styles with a single property each. */
export const legacyTheme = {
  colors,
  fonts: fontConfig,
  // Evaluated on each read, like `DAVuved`.
  get fontSize() {
    return fontSizes();
  },
};

/**
 * Derived from the object, so a new colour is known to the style builders at once, and a removed
 * one fails to compile where it is used.
 */
export type LegacyTheme = typeof legacyTheme;
