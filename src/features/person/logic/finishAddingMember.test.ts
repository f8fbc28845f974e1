import { closeDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { signIn, startApplication } from '../../../../testing/application';
import { openRoutes } from '../../../../testing/routes';
import { finishAddingMember } from './finishAddingMember';

const member = { resourceType: 'Patient', id: '1' } as const;

test('the app shows no success message if a page outside this repository passes null', async () => {
  await startApplication();
  await openRoutes('TabBar');
  await signIn('501000000');
  for (const [params, message] of [
    [{}, 'Your family member is added'],
    [{ refreshWhenAddProfile: null }, undefined],
  ] as const) {
    store.dispatch(closeDialog());
    finishAddingMember(member, params, true);
    expect(store.getState().app.CommonUIReducer.dialogData.message || undefined).toBe(message);
  }
});
