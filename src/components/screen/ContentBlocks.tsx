import { hiddenWhileLoading, lazyComponent, type Load } from '@/base/navigation/lazyComponent';

interface Props {
  /** The identifier of the editors' page. */
  identifier: string;
}

let loadBlocks: Load<Props> | undefined;
/** The feature that renders the editors' pages registers itself here, since this folder can't import it. */
export const setContentBlocks = (load: Load<Props>) => {
  loadBlocks = load;
};

const Blocks = lazyComponent<Props>(async () => loadBlocks?.() ?? (() => null), hiddenWhileLoading);

/** Content that editors add in the middle of a screen. Takes no space if there is no page with this identifier. */
export const ContentBlocks = ({ identifier }: Props) => <Blocks identifier={identifier} />;
