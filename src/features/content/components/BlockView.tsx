/*
 * Finds the entry for a block's `__component` in `blocks` and renders the component that its
 * `draw` returns, inside an error boundary.
 */
import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import type { BlockProps } from '../logic/components';
import { BlockBoundary } from './BlockBoundary';
import { blocks } from './blocks';

/** One block of a page, drawn as its kind says. */
export function BlockView({ data, identifier }: BlockProps) {
  // Used as the key of a personal block: when the user changes, that block is mounted anew with
  // fresh state, and a failure caught earlier is forgotten.
  const person = useSelector((state: RootState) => state.userReducer.loggedInUser.userId) || 'guest';
  // The kind must exist in `blocks`. An unknown one would throw here, outside the boundary below.
  const { draw, isPersonal } = blocks[data.__component]!;
  const Block = draw();
  return (
    <BlockBoundary key={isPersonal ? person : ''}>
      <Block data={data} identifier={identifier} />
    </BlockBoundary>
  );
}
