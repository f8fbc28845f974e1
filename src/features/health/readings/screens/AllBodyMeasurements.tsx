import { ReadingHistory } from '../components/ReadingHistory';

/** Heights and weights, with the body mass index. */
export const AllBodyMeasurements = () => <ReadingHistory kind="body" />;
