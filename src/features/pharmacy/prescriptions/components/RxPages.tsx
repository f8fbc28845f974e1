/*
 * Shows the content of a draft: the number of an electronic prescription, the pages by section,
 * and the comments. The content comes from the store through `useDraft`, while `rxSettings` gives
 * the sections' titles and order. Parts without content are left out, and a tap on a page opens
 * its preview.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { Press } from '@/components/buttons/Press';
import { DocumentPicture } from '@/features/documents/shared/DocumentPicture';
import { toAttachedFile } from '@/features/documents/shared/readDocument';
import { useFileName } from '@/features/documents/shared/useFileName';
import { getRxNumber, useDraft, type RxKind } from '../logic/draft';
import { rxSettings } from '../logic/rxSettings';

/**
 * `DOCUMENTS` marks the section titles and `DOCUMENT` the pages, so either id can occur several
 * times on the screen.
 */
const { DOCUMENTS, DOCUMENT } = PharmacyAutomationIds.PRESCRIPTION_ORDER;

/** All uploaded pages, shown before the order is sent. */
export function RxPages({ kind }: { kind: RxKind }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const getFileName = useFileName();
  // `getRxNumber` needs the whole draft: it returns an empty text as soon as section 0 has a page,
  // so the number and such pages don't appear together.
  const draft = useDraft(kind);
  const { pages, comments } = draft;
  // Gives false for a text that is empty or only spaces, and React renders nothing for that. The
  // `!!` keeps a bare string from ending up outside a `Text`.
  const renderText = (title: TextKey, text: string) =>
    !!text.trim() && (
      <View style={styles.section}>
        <Text accessibilityRole="header" style={styles.title}>
          {t(title)}
        </Text>
        <Text style={styles.text}>{text}</Text>
      </View>
    );
  return (
    <>
      {renderText('uploadRX.number', getRxNumber(draft))}
      {rxSettings[kind].sections.map(({ title }, section) => {
        // `selectedIndex` below counts within this filtered list, not within all pages. If the
        // pages have the sections 0, 1 and 0, the third one is opened with section 0 and index 1.
        const sectionPages = pages.filter(page => page.section === section);
        if (!sectionPages.length) return null;
        // The title is the key, so two sections of one kind need different titles.
        return (
          <View key={title} style={styles.section}>
            <Text accessibilityRole="header" style={styles.title} {...renderAutomationIDs(DOCUMENTS)}>
              {t(title)}
            </Text>
            <View style={styles.pages}>
              {sectionPages.map((page, selectedIndex) => (
                <Press
                  key={page.id}
                  accessibilityLabel={getFileName({ ...page, title: page.name }, selectedIndex)}
                  onPress={() => navigate('RxDocumentPreview', { kind, section, selectedIndex })}
                  pressedOpacity={0.6}
                  {...renderAutomationIDs(DOCUMENT)}
                >
                  <DocumentPicture
                    file={toAttachedFile(page).attachment}
                    showsFirstPage
                    style={styles.page}
                  />
                </Press>
              ))}
            </View>
          </View>
        );
      })}
      {renderText('uploadRX.additionalComments', comments)}
    </>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 8 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    pages: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
    page: { width: 72, height: 96 },
    text: { ...typography.content_regular, color: text.text_body },
  });
