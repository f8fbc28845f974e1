import Award from 'lucide-react-native/icons/award';
import Camera from 'lucide-react-native/icons/camera';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import EllipsisVertical from 'lucide-react-native/icons/ellipsis-vertical';
import FileText from 'lucide-react-native/icons/file-text';
import Info from 'lucide-react-native/icons/info';
import LogOut from 'lucide-react-native/icons/log-out';
import Mail from 'lucide-react-native/icons/mail';
import Mars from 'lucide-react-native/icons/mars';
import Pencil from 'lucide-react-native/icons/pencil';
import Settings from 'lucide-react-native/icons/settings';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import Trash2 from 'lucide-react-native/icons/trash-2';
import Undo2 from 'lucide-react-native/icons/undo-2';
import Upload from 'lucide-react-native/icons/upload';
import UserRound from 'lucide-react-native/icons/user-round';
import UserX from 'lucide-react-native/icons/user-x';
import Venus from 'lucide-react-native/icons/venus';
import X from 'lucide-react-native/icons/x';
import { gold, green, neutral, red } from '@/base/theme/ramps';
import { Family, FamilyToAdd, stateOf } from './illustrations';
import { disc, line, turning, type Picture } from './picture';

/** Pictures of the profile and family screens. */
export const ProfileImages = {
  PERSON: line(UserRound, { color: green._700 }),
  CAMERA_WHITE: line(Camera, { color: neutral.white }),
  IC_UPLOAD: line(Upload, { color: neutral._400 }),
  IC_DELETE: disc(Trash2, red._700),
  IC_CANCEL_ORANGE: disc(X, gold._900),
  POINTS: line(Award, { color: gold._900 }),
  VERTICAL_DOTS: line(EllipsisVertical),
  LOGOUT_ICON: turning(line(LogOut)),
  DELETE_USER_ICON: line(UserX),
  GEAR_ICON: line(Settings),
  EDIT_ICON: line(Pencil),
  MAIL_ICON: line(Mail),
  PRIVACY_ICON: line(ShieldCheck),
  RETURNS_ICON: line(Undo2),
  TERMS_ICON: line(FileText),
  ABOUT_ICON: line(Info),
  MALE: line(Mars, { color: green._700 }),
  FEMALE: line(Venus, { color: green._700 }),
  DOWN_ARROW: line(ChevronDown),

  INCOMPLETE_MEDICAL_PROFILE: stateOf('profile', 'plus'),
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
