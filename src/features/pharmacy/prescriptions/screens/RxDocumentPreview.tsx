import { useNavigation } from '@react-navigation/native';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { DocumentPager } from '@/features/documents/shared/DocumentPager';
import { toAttachedFile } from '@/features/documents/shared/readDocument';
import { draftOf, useDraft } from '../logic/draft';
import { rxJourney } from '../logic/rxJourney';
import { usePages } from '../logic/usePages';

/** The pages of a section in their full size. A wrong one can go. */
export function RxDocumentPreview({ route: { params } }: ScreenProps<'RxDocumentPreview'>) {
  const { kind, section, selectedIndex } = params;
  const t = useText();
  const { goBack, isFocused } = useNavigation();
  const { remove } = usePages({ kind, section });
  const here = ({ pages }: ReturnType<typeof draftOf>) => pages.filter(page => page.section === section);
  const pages = here(useDraft(kind));

  async function take(place: number) {
    const isGone = await remove(pages[place]!.id);
    if (!here(draftOf(kind)).length && isFocused()) goBack();
    return isGone;
  }
  return (
    <DocumentPager
      title={t(rxJourney[kind].sections[section]!.title)}
      data={pages.map(toAttachedFile)}
      selectedIndex={selectedIndex}
      onDelete={take}
    />
  );
}
