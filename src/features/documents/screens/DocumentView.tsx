import type { ScreenProps } from '@/base/navigation/routes';
import { DocumentPager } from '../shared/DocumentPager';

export const DocumentView = ({ route: { params } }: ScreenProps<'DocumentView'>) => (
  <DocumentPager {...params} />
);
