import { LabSyncPopUp } from '@/features/health/shared/LabSyncPopUp';
import { WarehouseBottomsheetContainer } from './WarehouseBottomsheetContainer';

/** What somebody should hear when they come home, one thing after the other. */
export const Notices = () => (
  <LabSyncPopUp>
    <WarehouseBottomsheetContainer />
  </LabSyncPopUp>
);
