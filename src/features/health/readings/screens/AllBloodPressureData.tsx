/*
 * Shows the blood pressure history under a title of its own.
 */
import { ReadingHistory } from '../components/ReadingHistory';

export const AllBloodPressureData = () => <ReadingHistory kind="pressure" title="HealthProfile.allBp" />;
