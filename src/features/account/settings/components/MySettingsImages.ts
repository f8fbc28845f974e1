import Bell from 'lucide-react-native/icons/bell';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import Circle from 'lucide-react-native/icons/circle';
import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import Fingerprint from 'lucide-react-native/icons/fingerprint-pattern';
import Globe from 'lucide-react-native/icons/globe';
import Languages from 'lucide-react-native/icons/languages';
import LockKeyhole from 'lucide-react-native/icons/lock-keyhole';
import ScanFace from 'lucide-react-native/icons/scan-face';
import { CommonImages } from '@/base/pictures/commonImages';
import { EmiratesFlag, SaudiFlag } from '@/base/pictures/flags';
import { line, type Picture } from '@/base/pictures/picture';

/** Pictures of the settings screens. */
export const MySettingsImages = {
  ARROW_RIGHT: CommonImages.IC_RIGHT_INDICATOR,
  BELL: line(Bell),
  LOCK: line(LockKeyhole),
  PASSWORD: line(EyeOff),
  VISIBLE_PASSWORD: line(Eye),
  VALID_CHECK: line(CircleCheck),
  INVALID_CHECK: line(Circle),
  FINGERPRINT: line(Fingerprint),
  FACE_SCAN: line(ScanFace),
  LANGUAGE: line(Languages),
  COUNTRY: line(Globe),
  KSA_FLAG: SaudiFlag,
  UAE_FLAG: EmiratesFlag,
} satisfies Record<string, Picture>;
