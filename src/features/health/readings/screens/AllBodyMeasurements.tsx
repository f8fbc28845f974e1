import { ReadingHistory } from '../components/ReadingHistory';

/** Heights and weights, with what they gave together. */
export const AllBodyMeasurements = () => <ReadingHistory kind="body" />;
