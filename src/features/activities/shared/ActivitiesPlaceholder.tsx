import { View } from 'react-native';
import { useActivities } from './useActivities';

/** The height of the cards with their title. */
const HEIGHT = 172;

/** Reserves the space of the cards until they are rendered, so that the content below doesn't move during a touch. */
export const ActivitiesPlaceholder = () =>
  useActivities().length ? <View style={{ height: HEIGHT }} /> : null;
