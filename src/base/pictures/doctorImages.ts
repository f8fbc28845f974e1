import Award from 'lucide-react-native/icons/award';
import Bookmark from 'lucide-react-native/icons/bookmark';
import CalendarX from 'lucide-react-native/icons/calendar-x';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import Heart from 'lucide-react-native/icons/heart';
import Hospital from 'lucide-react-native/icons/hospital';
import Info from 'lucide-react-native/icons/info';
import Medal from 'lucide-react-native/icons/medal';
import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import Video from 'lucide-react-native/icons/video';
import { gold, green, neutral, red, teal } from '@/base/theme/colors';
import { createPoppingIcon } from './createPoppingIcon';
import { Doctor, DoctorPortrait } from './illustrations';
import { Ribbon } from './marks';
import { discIcon, lineIcon, type Picture, topicIcon } from './picture';

/** Images of the screens for doctors and bookings. */
export const DoctorImages = {
  DR_PROFILE: DoctorPortrait,
  DOCTOR_PLACEHOLDER: DoctorPortrait,
  DOCTOR_IMAGE: Doctor,
  GREEN_CROPVIEW: Ribbon,
  IN_PERSON_CONSULT: discIcon(Hospital, green._700),
  VIDEO_CONSULT: discIcon(Video, teal._700),
  LEGEND: lineIcon(Award, { color: gold._900 }),
  ICON: lineIcon(Medal, { color: green._700 }),
  INFO: lineIcon(Info, { color: green._700 }),
  VIEW_MORE: lineIcon(ChevronDown, { color: green._700 }),
  NO_SLOT: lineIcon(CalendarX, { color: neutral.white }),
  EXLAMATION_WHITE: lineIcon(CircleAlert, { color: neutral.white }),

  COMMON_INPERSON_ICON: discIcon(Hospital, green._700),
  NO_CLINICS: topicIcon(Hospital),
  COMMON_WISHLIST_SAVED_ICON: discIcon(Heart, red._700),
  FILTER: lineIcon(SlidersHorizontal, { color: green._700 }),

  // Animated once when they appear
  MARK_FAVOURITE: createPoppingIcon(Heart, { color: red._700, fill: red._700 }),
  UNMARK_FAVOURITE: createPoppingIcon(Heart, { color: neutral._400 }),
  ADD_BOOKMARK: createPoppingIcon(Bookmark, { color: green._700, fill: green._700 }),
  REMOVE_BOOKMARK: createPoppingIcon(Bookmark, { color: neutral._400 }),
} satisfies Record<string, Picture>;
