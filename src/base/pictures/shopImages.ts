import Download from 'lucide-react-native/icons/download';
import Flashlight from 'lucide-react-native/icons/flashlight';
import FlashlightOff from 'lucide-react-native/icons/flashlight-off';
import ScanSearch from 'lucide-react-native/icons/scan-search';
import { lineIcon, type Picture } from './picture';

/** Icons of the shop's scanner and leaflet. */
export const ShopImages = {
  VELMO_LENS: lineIcon(ScanSearch),
  FLASHLIGHT_ON: lineIcon(Flashlight),
  FLASHLIGHT_OFF: lineIcon(FlashlightOff),
  IC_DOWNLOAD: lineIcon(Download),
} satisfies Record<string, Picture>;
