import CalendarDays from 'lucide-react-native/icons/calendar-days';
import CalendarSearch from 'lucide-react-native/icons/calendar-search';
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import Clock from 'lucide-react-native/icons/clock';
import Hospital from 'lucide-react-native/icons/hospital';
import MapPin from 'lucide-react-native/icons/map-pin';
import Phone from 'lucide-react-native/icons/phone';
import Timer from 'lucide-react-native/icons/timer';
import UserRound from 'lucide-react-native/icons/user-round';
import Video from 'lucide-react-native/icons/video';
import { gold, green } from '@/base/theme/colors';
import { discIcon, lineIcon, type Picture } from './picture';

/** Icons of bookings and appointments. */
export const AppointmentIcons = {
  HELP_ICON: lineIcon(CircleQuestionMark),
  CLOCK_ICON: lineIcon(Clock),
  DATE_ICON: lineIcon(CalendarDays),
  PATIENT_ICON: lineIcon(UserRound),
  INPERSON_ICON: lineIcon(Hospital),
  TELECONSULT_ICON: lineIcon(Video),
  CALL_ICON: lineIcon(Phone),
  LOCATION_ICON: lineIcon(MapPin),
  // These are on a coloured disc, although their names say white.
  LOCATION_ICON_WHITE: discIcon(MapPin, green._700),
  CALL_ICON_WHITE: discIcon(Phone, green._700),
  BOOKING_CALENDAR_PENDING_FEE: lineIcon(CalendarSearch, { color: gold.dark }),
  TRACKING_CLOCK: lineIcon(Timer, { color: green._700 }),
} satisfies Record<string, Picture>;
