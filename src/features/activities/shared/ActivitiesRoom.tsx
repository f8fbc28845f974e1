import { View } from 'react-native';
import { useActivities } from './useActivities';

/** As high as the cards with their title. */
const HEIGHT = 172;

/** Keeps the place of the cards until they are drawn, so that what is below them doesn't jump away under a finger. */
export const ActivitiesRoom = () => (useActivities().length ? <View style={{ height: HEIGHT }} /> : null);
