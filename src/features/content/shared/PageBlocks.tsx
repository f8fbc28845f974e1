import { BlockView } from '../components/BlockView';
import { blocks } from '../components/blocks';
import { useContentPage } from '../logic/useContentPage';

/** The blocks of a short page, for the middle of another screen. */
export const PageBlocks = ({ identifier }: { identifier: string }) =>
  useContentPage(identifier)
    .components.filter(({ __component }) => blocks[__component])
    .map((data, index) => <BlockView key={index} data={data} identifier={identifier} />);
