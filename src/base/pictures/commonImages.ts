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
import Plus from 'lucide-react-native/icons/plus';
import ScanBarcode from 'lucide-react-native/icons/scan-barcode';
import Search from 'lucide-react-native/icons/search';
import Share2 from 'lucide-react-native/icons/share-2';
import Star from 'lucide-react-native/icons/star';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import Wifi from 'lucide-react-native/icons/wifi';
import WifiOff from 'lucide-react-native/icons/wifi-off';
import X from 'lucide-react-native/icons/x';
import { gold, green, neutral, red, yellow } from '@/base/theme/colors';
import { ConnectionTower, Family, SomethingWentWrong, createStatusImage } from './illustrations';
import { Bar, CheckBoxOn, Dot, Pin, RadioOff, RadioOn } from './marks';
import { discIcon, lineIcon, type Picture, topicIcon } from './picture';
import { UpdateScene } from './scenery';
import { StartImages } from './startImages';

/** Images that all features share. */
export const CommonImages = {
  ...StartImages,
  APP_UPDATE: UpdateScene,

  // Navigation and actions
  ARROW_LEFT: lineIcon(ArrowLeft),
  ARROW_RIGHT_BLACK: lineIcon(ArrowRight),
  ARROW_RIGHT_WHITE: lineIcon(ArrowRight, { color: neutral.white }),
  ARROW_DOWN_GREY: lineIcon(ChevronDown, { color: neutral._400 }),
  ARROW_UP_GREY: lineIcon(ChevronUp, { color: neutral._400 }),
  IC_RIGHT_INDICATOR: lineIcon(ChevronRight, { color: neutral._400 }),
  CLOSE: lineIcon(X),
  CLOSE_GREY: lineIcon(X, { color: neutral._400 }),
  CLOSE_SEARCH: lineIcon(CircleX, { color: neutral._400 }),
  ICON_ROUND_CROSS: lineIcon(CircleX, { color: neutral._700 }),
  IC_SEARCH: lineIcon(Search, { color: neutral._400 }),
  BARCODE: lineIcon(ScanBarcode),
  IC_PAUSE: lineIcon(Pause, { color: neutral._400, fill: neutral._400 }),
  IC_PLAY: lineIcon(Play, { color: neutral._400, fill: neutral._400 }),
  ICON_PLUS: lineIcon(Plus, { color: green._700 }),
  ICON_SHARE: lineIcon(Share2),
  ICON_ATTACHMENT: lineIcon(Paperclip),
  NEW_HELP_ICON: lineIcon(CircleQuestionMark, { color: green._700 }),
  NEW_CONTACTUS_ICON: topicIcon(Mail),
  NEW_CALL_ICON: topicIcon(Phone),

  // Locations
  LOCATION: lineIcon(MapPin, { color: green._700 }),
  GPS: lineIcon(LocateFixed, { color: green._700 }),
  MAP_PIN: Pin,

  // For toasts, which have a coloured background
  WIFI_OFF: lineIcon(WifiOff, { color: neutral.white }),
  WIFI_ON: lineIcon(Wifi, { color: neutral.white }),
  CHECK_WHITE: lineIcon(Check, { color: neutral.white, strokeWidth: 2.5 }),
  RIGHT_WARNING: lineIcon(TriangleAlert, { color: neutral.white }),
  WHITE_LOCATION: lineIcon(MapPin, { color: neutral.white }),

  // States
  IC_INFO: lineIcon(Info, { color: red._700 }),
  INFO_RED: lineIcon(CircleAlert, { color: red._700 }),
  DANGER: lineIcon(TriangleAlert, { color: red._700 }),
  IC_EXPIRED: lineIcon(TriangleAlert, { color: gold.dark }),
  IC_PENDING: lineIcon(Clock, { color: gold.dark }),
  IC_VERIFIED: lineIcon(BadgeCheck, { color: green._700 }),
  IC_CHECK_BLUE: discIcon(Check, green._700),
  STAR_SELECTED: lineIcon(Star, { color: yellow._400, fill: yellow._400 }),
  RADIO_SELECT: RadioOn,
  RADIO_UNSELECT: RadioOff,
  CHECKBOX_BLUE: CheckBoxOn,
  BLACK_DOT: Dot,
  RECTANGLE_START: Bar,

  CONNECTION_TOWER: ConnectionTower,
  SOMETHING_WENT_WRONG: SomethingWentWrong,
  PLACEHOLDER_FAMILY: Family,
  UNVERIFIED_PRFILE_PLACEHOLDER: createStatusImage('profile', 'cross'),
  IMG_COMPLETE_PROFILE: createStatusImage('profile', 'plus'),
} satisfies Record<string, Picture>;
