import type { BlockProps, ContentComponent } from '../logic/components';
import { BlockBoundary } from './BlockBoundary';
import { blocks } from './blocks';

/** The blocks that the application knows. */
export const drawable = (components: readonly ContentComponent[]) =>
  components.filter(({ __component }) => Object.hasOwn(blocks, __component));

/** Draws one block of a page. `person` is the account, or "guest". */
export function drawBlock({ data, identifier }: BlockProps, person: string) {
  const block = blocks[data.__component]!;
  const Block = block.draw();
  return (
    <BlockBoundary key={block.isPersonal ? person : ''}>
      <Block data={data} identifier={identifier} />
    </BlockBoundary>
  );
}
