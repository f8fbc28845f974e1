import Download from 'lucide-react-native/icons/download';
import Flashlight from 'lucide-react-native/icons/flashlight';
import FlashlightOff from 'lucide-react-native/icons/flashlight-off';
import ScanSearch from 'lucide-react-native/icons/scan-search';
import { line, type Picture } from './picture';

/** Pictures of the shop's lists: its scanner and its leaflet. */
export const ShopImages = {
  VELMO_LENS: line(ScanSearch),
  FLASHLIGHT_ON: line(Flashlight),
  FLASHLIGHT_OFF: line(FlashlightOff),
  IC_DOWNLOAD: line(Download),
} satisfies Record<string, Picture>;
