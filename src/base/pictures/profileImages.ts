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
import { gold, green, neutral, red } from '@/base/theme/colors';
import { Family, FamilyToAdd, createStatusImage } from './illustrations';
import { discIcon, lineIcon, mirroredInRTL, type Picture } from './picture';

/** Images of the screens for profiles and the family. */
export const ProfileImages = {
  PERSON: lineIcon(UserRound, { color: green._700 }),
  CAMERA_WHITE: lineIcon(Camera, { color: neutral.white }),
  IC_UPLOAD: lineIcon(Upload, { color: neutral._400 }),
  IC_DELETE: discIcon(Trash2, red._700),
  IC_CANCEL_ORANGE: discIcon(X, gold._900),
  POINTS: lineIcon(Award, { color: gold._900 }),
  VERTICAL_DOTS: lineIcon(EllipsisVertical),
  LOGOUT_ICON: mirroredInRTL(lineIcon(LogOut)),
  DELETE_USER_ICON: lineIcon(UserX),
  GEAR_ICON: lineIcon(Settings),
  EDIT_ICON: lineIcon(Pencil),
  MAIL_ICON: lineIcon(Mail),
  PRIVACY_ICON: lineIcon(ShieldCheck),
  RETURNS_ICON: lineIcon(Undo2),
  TERMS_ICON: lineIcon(FileText),
  ABOUT_ICON: lineIcon(Info),
  MALE: lineIcon(Mars, { color: green._700 }),
  FEMALE: lineIcon(Venus, { color: green._700 }),
  DOWN_ARROW: lineIcon(ChevronDown),

  INCOMPLETE_MEDICAL_PROFILE: createStatusImage('profile', 'plus'),
  IC_REQUEST_STATUS: createStatusImage('profile', 'clock'),
  PROFILE_EDIT_REQUEST: createStatusImage('request', 'check'),
  REQUEST: createStatusImage('request', 'clock'),
  UNDER_REVIEW: createStatusImage('profile', 'clock'),
  ID_ALREADY_EXISTS: createStatusImage('profile', 'alert'),
  NONOTIFICATION: createStatusImage('notices', 'check'),
  NO_FAMILY_MEMBER: FamilyToAdd,
  GUEST_LIST_PLACEHOLDER: createStatusImage('request', 'plus'),
  GUEST_FAMILY_PLACEHOLDER: Family,
} satisfies Record<string, Picture>;
