import type { BlockProps, ContentComponent } from '../logic/components';
import { BlockBoundary } from './BlockBoundary';
import { blocks } from './blocks';

/** The blocks of a kind that the application knows. */
export const drawable = (components: readonly ContentComponent[]) =>
  components.filter(({ __component }) => Object.hasOwn(blocks, __component));

/** One block of a page, drawn as its kind says. `person` is who looks at it. */
export function drawBlock({ data, identifier }: BlockProps, person: string) {
  const block = blocks[data.__component]!;
  const Block = block.draw();
  return (
    <BlockBoundary key={block.isPersonal ? person : ''}>
      <Block data={data} identifier={identifier} />
    </BlockBoundary>
  );
}
