import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import BadgeCheck from 'lucide-react-native/icons/badge-check';
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import CircleX from 'lucide-react-native/icons/circle-x';
import Clock from 'lucide-react-native/icons/clock';
import Info from 'lucide-react-native/icons/info';
import LocateFixed from 'lucide-react-native/icons/locate-fixed';
import Mail from 'lucide-react-native/icons/mail';
import MapPin from 'lucide-react-native/icons/map-pin';
import Paperclip from 'lucide-react-native/icons/paperclip';
import Pause from 'lucide-react-native/icons/pause';
import Phone from 'lucide-react-native/icons/phone';
import Play from 'lucide-react-native/icons/play';
import ScanBarcode from 'lucide-react-native/icons/scan-barcode';
import Plus from 'lucide-react-native/icons/plus';
import Search from 'lucide-react-native/icons/search';
import Share2 from 'lucide-react-native/icons/share-2';
import Star from 'lucide-react-native/icons/star';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import Wifi from 'lucide-react-native/icons/wifi';
import WifiOff from 'lucide-react-native/icons/wifi-off';
import X from 'lucide-react-native/icons/x';
import { gold, green, neutral, red, yellow } from '@/base/theme/ramps';
import { FirstImages } from './firstImages';
import { ConnectionTower, Family, SomethingWentWrong, stateOf } from './illustrations';
import { Bar, CheckBoxOn, Dot, Pin, RadioOff, RadioOn } from './marks';
import { disc, line, type Picture, sign } from './picture';
import { UpdateScene } from './scenery';

/** Pictures that all features share. */
export const CommonImages = {
  ...FirstImages,
  APP_UPDATE: UpdateScene,

  // Ways on
  ARROW_LEFT: line(ArrowLeft),
  ARROW_RIGHT_BLACK: line(ArrowRight),
  ARROW_RIGHT_WHITE: line(ArrowRight, { color: neutral.white }),
  ARROW_DOWN_GREY: line(ChevronDown, { color: neutral._400 }),
  ARROW_UP_GREY: line(ChevronUp, { color: neutral._400 }),
  IC_RIGHT_INDICATOR: line(ChevronRight, { color: neutral._400 }),
  CLOSE: line(X),
  CLOSE_GREY: line(X, { color: neutral._400 }),
  CLOSE_SEARCH: line(CircleX, { color: neutral._400 }),
  ICON_ROUND_CROSS: line(CircleX, { color: neutral._700 }),
  IC_SEARCH: line(Search, { color: neutral._400 }),
  BARCODE: line(ScanBarcode),
  IC_PAUSE: line(Pause, { color: neutral._400, fill: neutral._400 }),
  IC_PLAY: line(Play, { color: neutral._400, fill: neutral._400 }),
  ICON_PLUS: line(Plus, { color: green._700 }),
  ICON_SHARE: line(Share2),
  ICON_ATTACHMENT: line(Paperclip),
  NEW_HELP_ICON: line(CircleQuestionMark, { color: green._700 }),
  NEW_CONTACTUS_ICON: sign(Mail),
  NEW_CALL_ICON: sign(Phone),

  // Places
  LOCATION: line(MapPin, { color: green._700 }),
  GPS: line(LocateFixed, { color: green._700 }),
  MAP_PIN: Pin,

  // In toasts, which are coloured
  WIFI_OFF: line(WifiOff, { color: neutral.white }),
  WIFI_ON: line(Wifi, { color: neutral.white }),
  CHECK_WHITE: line(Check, { color: neutral.white, strokeWidth: 2.5 }),
  RIGHT_WARNING: line(TriangleAlert, { color: neutral.white }),
  WHITE_LOCATION: line(MapPin, { color: neutral.white }),

  // States
  IC_INFO: line(Info, { color: red._700 }),
  INFO_RED: line(CircleAlert, { color: red._700 }),
  DANGER: line(TriangleAlert, { color: red._700 }),
  IC_EXPIRED: line(TriangleAlert, { color: gold.dark }),
  IC_PENDING: line(Clock, { color: gold.dark }),
  IC_VERIFIED: line(BadgeCheck, { color: green._700 }),
  IC_CHECK_BLUE: disc(Check, green._700),
  STAR_SELECTED: line(Star, { color: yellow._400, fill: yellow._400 }),
  RADIO_SELECT: RadioOn,
  RADIO_UNSELECT: RadioOff,
  CHECKBOX_BLUE: CheckBoxOn,
  BLACK_DOT: Dot,
  RECTANGLE_START: Bar,

  CONNECTION_TOWER: ConnectionTower,
  SOMETHING_WENT_WRONG: SomethingWentWrong,
  PLACEHOLDER_FAMILY: Family,
  UNVERIFIED_PRFILE_PLACEHOLDER: stateOf('profile', 'cross'),
  IMG_COMPLETE_PROFILE: stateOf('profile', 'plus'),
} satisfies Record<string, Picture>;
