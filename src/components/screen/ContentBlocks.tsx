import { hiddenWhileLoading, lazyComponent, type Load } from '@/base/navigation/lazyComponent';

interface Props {
  /** The name of the page. */
  identifier: string;
}

let loadBlocks: Load<Props> | undefined;
/** Whoever composes pages says here what draws their blocks. */
export const setContentBlocks = (load: Load<Props>) => {
  loadBlocks = load;
};

const Blocks = lazyComponent<Props>(async () => loadBlocks?.() ?? (() => null), hiddenWhileLoading);

/** What editors want to show in the middle of another screen. Without a page of this name it takes no room. */
export const ContentBlocks = ({ identifier }: Props) => <Blocks identifier={identifier} />;
