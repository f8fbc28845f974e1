import Check from 'lucide-react-native/icons/check';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { neutral, red } from '@/base/theme/colors';
import { createStatusImage, Success } from './illustrations';
import { lineIcon, type Picture } from './picture';

/** Images of the pages for insurance and payment cards. */
export const InsuranceImages = {
  NO_INSURANCE_FOUND: createStatusImage('insurance', 'plus'),
  NO_INSURANCE_FOUND_PENDING: createStatusImage('insurance', 'clock'),
  NO_INSURANCE_FOUND_INCOMPLETE: createStatusImage('insurance', 'alert'),
  NO_PAYMENT_CARD: createStatusImage('card', 'plus'),
  PROFILE_UNDER_REVIEW: createStatusImage('profile', 'clock'),
  SUCCESS_PLACEHOLDER: Success,
  REMOVE_INSURANCE: lineIcon(Trash2, { color: red._700 }),
  CHECK_WHITE: lineIcon(Check, { color: neutral.white, strokeWidth: 2.5 }),
  INSURANCE_RIGHT_ICON: lineIcon(ChevronRight, { color: neutral._400 }),
} satisfies Record<string, Picture>;
