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
import { gold, green } from '@/base/theme/ramps';
import { disc, line, type Picture } from './picture';

/** Icons of bookings and appointments. */
export const AppointmentIcons = {
  HELP_ICON: line(CircleQuestionMark),
  CLOCK_ICON: line(Clock),
  DATE_ICON: line(CalendarDays),
  PATIENT_ICON: line(UserRound),
  INPERSON_ICON: line(Hospital),
  TELECONSULT_ICON: line(Video),
  CALL_ICON: line(Phone),
  LOCATION_ICON: line(MapPin),
  // On a coloured disc, whatever their names say.
  LOCATION_ICON_WHITE: disc(MapPin, green._700),
  CALL_ICON_WHITE: disc(Phone, green._700),
  BOOKING_CALENDAR_PENDING_FEE: line(CalendarSearch, { color: gold.dark }),
  TRACKING_CLOCK: line(Timer, { color: green._700 }),
} satisfies Record<string, Picture>;
