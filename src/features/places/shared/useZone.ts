import { useSelector } from 'react-redux';
import { zoneText } from '@/base/helpers/zones';

/**
 * The ids of the service zones of the delivery address, separated by commas. Empty where the pharmacy doesn't deliver.
 */
export const useZone = () => useSelector(() => zoneText());
