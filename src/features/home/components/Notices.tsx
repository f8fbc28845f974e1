import { useIsFocused } from '@react-navigation/native';
import { LabSyncPopUp } from '@/features/health/shared/LabSyncPopUp';
import { useFinishedImports } from '@/features/health/shared/useFinishedImports';
import { WarehouseBottomsheetContainer } from './WarehouseBottomsheetContainer';

/** Messages to the user on the home page, shown one after the other. */
export function Notices() {
  const isFocused = useIsFocused();
  const { isKnown, isNew, acknowledge } = useFinishedImports();
  return (
    <>
      <LabSyncPopUp visible={isFocused && isNew} onClose={acknowledge} />
      <WarehouseBottomsheetContainer canOpen={isFocused && isKnown && !isNew} />
    </>
  );
}
