import Camera from 'lucide-react-native/icons/camera';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import EllipsisVertical from 'lucide-react-native/icons/ellipsis-vertical';
import LogOut from 'lucide-react-native/icons/log-out';
import Mars from 'lucide-react-native/icons/mars';
import Pencil from 'lucide-react-native/icons/pencil';
import Settings from 'lucide-react-native/icons/settings';
import Trash2 from 'lucide-react-native/icons/trash-2';
import Upload from 'lucide-react-native/icons/upload';
import UserX from 'lucide-react-native/icons/user-x';
import Venus from 'lucide-react-native/icons/venus';
import X from 'lucide-react-native/icons/x';
import { gold, green, neutral, red } from '@/common/theme/ramps';
import { Family, FamilyToAdd, stateOf } from './illustrations';
import { disc, line, type Picture } from './picture';

/** Pictures of the profile and family screens. */
export const ProfileImages = {
  CAMERA_WHITE: line(Camera, { color: neutral.white }),
  IC_UPLOAD: line(Upload, { color: neutral._400 }),
  IC_DELETE: disc(Trash2, red._700),
  IC_CANCEL_ORANGE: disc(X, gold._900),
  VERTICAL_DOTS: line(EllipsisVertical),
  LOGOUT_ICON: line(LogOut),
  DELETE_USER_ICON: line(UserX),
  GEAR_ICON: line(Settings),
  EDIT_ICON: line(Pencil),
  MALE: line(Mars, { color: green._700 }),
  FEMALE: line(Venus, { color: green._700 }),
  DOWN_ARROW: line(ChevronDown),

  IC_REQUEST_STATUS: stateOf('profile', 'clock'),
  PROFILE_EDIT_REQUEST: stateOf('request', 'check'),
  REQUEST: stateOf('request', 'clock'),
  UNDER_REVIEW: stateOf('profile', 'clock'),
  ID_ALREADY_EXISTS: stateOf('profile', 'alert'),
  NONOTIFICATION: stateOf('notices', 'check'),
  NO_FAMILY_MEMBER: FamilyToAdd,
  GUEST_LIST_PLACEHOLDER: stateOf('request', 'plus'),
  GUEST_FAMILY_PLACEHOLDER: Family,
} satisfies Record<string, Picture>;
