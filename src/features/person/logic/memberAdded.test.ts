import { signIn, startApplication } from '../../../../testing/application';
import { openRoutes } from '../../../../testing/routes';
import { store } from '@/base/store/handle';
import { closeDialog } from '@/base/store/slices/commonUI';
import { memberAdded } from './memberAdded';

const member = { resourceType: 'Patient', id: '1' } as const;

test('a page outside that says by null that it tells the success itself isn’t told twice', async () => {
  await startApplication();
  await openRoutes('TabBar');
  await signIn('501000000');
  for (const [params, message] of [
    [{}, 'Your family member is added'],
    [{ refreshWhenAddProfile: null }, undefined],
  ] as const) {
    store.dispatch(closeDialog());
    memberAdded(member, params, true);
    expect(store.getState().app.CommonUIReducer.dialogData.message || undefined).toBe(message);
  }
});
