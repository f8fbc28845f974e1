import { goBackOrHome, openHome, resetToHome } from '@/base/navigation/home';
import type { OpenedFrom } from '../params';

/** The way back from a page of cards. */
export function leaveCards(from: OpenedFrom = {}) {
  if (from.isFromBookings) openHome();
  else if (from.isFromQuickLink) resetToHome();
  else goBackOrHome();
}
