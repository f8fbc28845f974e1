/*
 * Runs the dispatched action through React Navigation's own stack router, so the test checks the
 * resulting screens and not the action's form.
 */
import { StackRouter } from '@react-navigation/native';
import { globalSearchNavigation } from './globalSearch';

test.each([
  ['a new search opens above everything', true, ['Home', 'GlobalSearchView', 'Results', 'GlobalSearchView']],
  ['a screen opened from the search leads back to it', false, ['Home', 'GlobalSearchView']],
])('%s', (_, isNew, stack) => {
  const router = StackRouter({});
  const routeNames = ['Home', 'GlobalSearchView', 'Results'];
  const options = { routeNames, routeParamList: {}, routeGetIdList: {} };
  // Starts on Results, with the search below it.
  const state = router.getRehydratedState({ routes: routeNames.map(name => ({ name })), index: 2 }, options);
  const dispatch = jest.fn();
  globalSearchNavigation(isNew, { text: 'vitamin' }, { dispatch });
  // A push adds a second search on top; going back removes Results and gives the existing search
  // the new parameters.
  const next = router.getStateForAction(state, dispatch.mock.calls[0]![0], options)!;
  expect(next.routes.map(({ name }) => name)).toEqual(stack);
  expect(next.routes.at(-1)!.params).toEqual({ text: 'vitamin' });
});
