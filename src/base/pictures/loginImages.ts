import CalendarDays from 'lucide-react-native/icons/calendar-days';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import FingerprintPattern from 'lucide-react-native/icons/fingerprint-pattern';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { green, neutral } from '@/base/theme/colors';
import { FacebookLogo, GoogleLogo, InstagramLogo } from './brandLogos';
import { Letter, MirroredWelcome, PausedLetters, PausedMessages, SecureLogo, Welcome } from './loginScenes';
import { lineIcon, type Picture } from './picture';

/** Images for signing in and registering. */
export const LoginImages = {
  loginScreenBackground: Welcome,
  arabicLoginScreenBackground: MirroredWelcome,
  MOBILE_COMMENTS: PausedMessages,
  EMAIL_BLOCKED_ICON: PausedLetters,
  EMAIL_ICON: Letter,
  SECURE_LOGO: SecureLogo,

  security: lineIcon(ShieldCheck, { color: green._700 }),
  CALENDAR: lineIcon(CalendarDays, { color: neutral._400 }),
  eyeClosed: lineIcon(EyeOff, { color: neutral._400 }),
  openEye: lineIcon(Eye, { color: neutral._400 }),
  filledCheckedRadioIcon: lineIcon(CircleCheck, { color: green._700 }),

  googleIcon: GoogleLogo,
  facebookIcon: FacebookLogo,
  instagramIcon: InstagramLogo,
  fingerPrintIcon: lineIcon(FingerprintPattern, { color: green._700 }),
} satisfies Record<string, Picture>;
