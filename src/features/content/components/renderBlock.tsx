import type { BlockProps, ContentComponent } from '../logic/components';
import { BlockBoundary } from './BlockBoundary';
import { blocks } from './blocks';

/** Leaves out blocks of kinds that the app doesn't know. */
export const getKnownBlocks = (components: readonly ContentComponent[]) =>
  components.filter(({ __component }) => Object.hasOwn(blocks, __component));

/** Renders one block of a page. A change of `userId` resets blocks with personal data. */
export function renderBlock({ data, identifier }: BlockProps, userId: string) {
  const block = blocks[data.__component]!;
  const Block = block.getComponent();
  return (
    <BlockBoundary key={block.isPersonal ? userId : ''}>
      <Block data={data} identifier={identifier} />
    </BlockBoundary>
  );
}
