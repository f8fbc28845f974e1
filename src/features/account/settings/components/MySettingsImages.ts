import Bell from 'lucide-react-native/icons/bell';
import Circle from 'lucide-react-native/icons/circle';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import Fingerprint from 'lucide-react-native/icons/fingerprint-pattern';
import Globe from 'lucide-react-native/icons/globe';
import Languages from 'lucide-react-native/icons/languages';
import LockKeyhole from 'lucide-react-native/icons/lock-keyhole';
import ScanFace from 'lucide-react-native/icons/scan-face';
import { CommonImages } from '@/base/pictures/commonImages';
import { EmiratesFlag, SaudiFlag } from '@/base/pictures/flags';
import { lineIcon, type Picture } from '@/base/pictures/picture';

/** Pictures of the settings screens. */
export const MySettingsImages = {
  ARROW_RIGHT: CommonImages.IC_RIGHT_INDICATOR,
  BELL: lineIcon(Bell),
  LOCK: lineIcon(LockKeyhole),
  PASSWORD: lineIcon(EyeOff),
  VISIBLE_PASSWORD: lineIcon(Eye),
  VALID_CHECK: lineIcon(CircleCheck),
  INVALID_CHECK: lineIcon(Circle),
  FINGERPRINT: lineIcon(Fingerprint),
  FACE_SCAN: lineIcon(ScanFace),
  LANGUAGE: lineIcon(Languages),
  COUNTRY: lineIcon(Globe),
  KSA_FLAG: SaudiFlag,
  UAE_FLAG: EmiratesFlag,
} satisfies Record<string, Picture>;
