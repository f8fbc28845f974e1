import { useSelector } from 'react-redux';
import { zoneText } from '@/base/helpers/zones';

/** The ids of the service zones somebody is in, with commas between them; "" where nothing is delivered. */
export const useZone = () => useSelector(() => zoneText());
