import { ImportedReadings } from '@/features/health/shared/ImportedReadings';
import { MissingItemsSheet } from './MissingItemsSheet';

/** What somebody should hear when they come home, one thing after the other. */
export const Notices = () => (
  <ImportedReadings>
    <MissingItemsSheet />
  </ImportedReadings>
);
