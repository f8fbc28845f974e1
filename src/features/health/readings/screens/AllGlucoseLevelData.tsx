import type { ScreenProps } from '@/base/navigation/routes';
import { ReadingHistory } from '../components/ReadingHistory';

/** One kind of blood sugar, or of blood fats. */
export const AllGlucoseLevelData = ({ route: { params } }: ScreenProps<'AllGlucoseLevelData'>) => (
  <ReadingHistory kind={params.kind} />
);
