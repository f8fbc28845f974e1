/*
 * Calls the filter that the hook returns with repeated positions, before and after a simulated
 * return to the screen.
 */
import { NavigationContext } from '@react-navigation/native';
import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { useImpressionFilter } from './useImpressionFilter';

it('a position is reported again only after the user has returned to the screen', async () => {
  let returnToScreen = () => {};
  // Keeps the listener so that the test can call it. The hook's effect uses the returned function
  // as its cleanup.
  const screen = {
    addListener: (_: string, listener: () => void) => ((returnToScreen = listener), () => {}),
  };
  const wrapper = ({ children }: PropsWithChildren) => (
    <NavigationContext value={screen as never}>{children}</NavigationContext>
  );
  const { result } = await renderHook(() => useImpressionFilter(), { wrapper });
  const reported: number[] = [];
  const show = (...positions: number[]) =>
    positions.forEach(position => result.current(position, () => reported.push(position)));

  show(0, 1, 0, 2, 1);
  expect(reported).toEqual([0, 1, 2]);
  returnToScreen();
  // The list still holds the first three reports, so only one 1 is added.
  show(1, 1);
  expect(reported).toEqual([0, 1, 2, 1]);
});
