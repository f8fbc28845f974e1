/*
 * Shows the pages of one section of a draft in a pager and lets the user delete them. The pages
 * come from the shared draft, so a deletion there updates the pager, and the screen closes when
 * its section is empty.
 */
import { useNavigation } from '@react-navigation/native';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { DocumentPager } from '@/features/documents/shared/DocumentPager';
import { toAttachedFile } from '@/features/documents/shared/readDocument';
import { getDraft, useDraft } from '../logic/draft';
import { rxSettings } from '../logic/rxSettings';
import { usePages } from '../logic/usePages';

/** The pages of a section on the full screen. The user can delete them. */
export function RxDocumentPreview({ route: { params } }: ScreenProps<'RxDocumentPreview'>) {
  const { kind, section, selectedIndex } = params;
  const t = useText();
  const { goBack, isFocused } = useNavigation();
  const { remove } = usePages({ kind, section });
  // Used for both the rendered draft and the latest one, so that both are filtered by the same
  // rule.
  const getSectionPages = ({ pages }: ReturnType<typeof getDraft>) =>
    pages.filter(page => page.section === section);
  const pages = getSectionPages(useDraft(kind));

  async function deletePage(index: number) {
    const isDeleted = await remove(pages[index]!.id);
    // Reads the draft again, because `pages` still holds the list from before the deletion. If the
    // only page was deleted, the new list has length 0 and the screen closes. The focus check
    // matters since the user may have left during the request; `goBack` would then close another
    // screen.
    if (!getSectionPages(getDraft(kind)).length && isFocused()) goBack();
    return isDeleted;
  }
  return (
    <DocumentPager
      title={t(rxSettings[kind].sections[section]!.title)}
      data={pages.map(toAttachedFile)}
      selectedIndex={selectedIndex}
      onDelete={deletePage}
    />
  );
}
