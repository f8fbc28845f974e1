import { store } from '@/base/store/store';
import { startApplication } from '../../../../../testing/application';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press } from '../../../../../testing/userActions';
import type { DoctorFacility } from '../../data/types';
import { ClinicCard } from './ClinicCard';

const Card = () => (
  <ClinicCard clinicData={{ qmxId: '1', facilityName: 'Marina Clinic' } as DoctorFacility} />
);

test('a clinic without a phone number has a call button, which says that there is no number', async () => {
  await startApplication();
  await renderScreens([{ name: 'TabBar', component: Card }]);
  await press('Call the clinic');
  expect(store.getState().app.CommonUIReducer.dialogData.message).toBe(
    'We have no phone number for Marina Clinic',
  );
});
