import Hospital from 'lucide-react-native/icons/hospital';
import Package from 'lucide-react-native/icons/package';
import SearchX from 'lucide-react-native/icons/search-x';
import Stethoscope from 'lucide-react-native/icons/stethoscope';
import UserRound from 'lucide-react-native/icons/user-round';
import { teal } from '@/base/theme/colors';
import { Rx } from './marks';
import { discIcon, type Picture, topicIcon } from './picture';

/** Images of the search: the kinds of results, and the empty result. */
export const SearchImages = {
  SPECIALITY: topicIcon(Stethoscope),
  DOCTOR: topicIcon(UserRound),
  FACILITY: discIcon(Hospital, teal._50, teal._700),
  PACKAGE: discIcon(Package, teal._50, teal._700),
  RX: Rx,
  NO_SEARCH_FOUND: topicIcon(SearchX),
} satisfies Record<string, Picture>;
