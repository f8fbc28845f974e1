import { NavigationContext } from '@react-navigation/native';
import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { useImpressionFilter } from './useImpressionFilter';

it('reports a position again only when one has come back to the screen', async () => {
  let comeBack = () => {};
  const screen = { addListener: (_: string, listener: () => void) => ((comeBack = listener), () => {}) };
  const wrapper = ({ children }: PropsWithChildren) => (
    <NavigationContext value={screen as never}>{children}</NavigationContext>
  );
  const { result } = await renderHook(() => useImpressionFilter(), { wrapper });
  const reported: number[] = [];
  const show = (...positions: number[]) =>
    positions.forEach(position => result.current(position, () => reported.push(position)));

  show(0, 1, 0, 2, 1);
  expect(reported).toEqual([0, 1, 2]);
  comeBack();
  show(1, 1);
  expect(reported).toEqual([0, 1, 2, 1]);
});
