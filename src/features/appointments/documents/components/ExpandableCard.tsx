/*
 * Shows a group of documents as a card with a title, a line of facts and a grid of pictures. At
 * first the grid holds no more than `INITIAL_COUNT` pictures, and a bar at the bottom switches
 * between these and the full list. Opening a document is left to the parent, which gets its
 * position in the group.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { DocumentPicture } from '@/features/documents/shared/DocumentPicture';
import type { DocumentGroup } from '@/features/documents/shared/readDocument';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { getTypeName } from '../logic/documentTypes';

/**
 * Fills exactly one row of the grid, whose cells are 25% wide. Change both together.
 */
const INITIAL_COUNT = 4;

interface Props {
  group: DocumentGroup;
  /** Called with the index of the pressed document. */
  onOpen: (index: number) => void;
}

/** Documents with a common title. If there are more than four, a button shows the others. */
export function ExpandableCard({ group, onOpen }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [isExpanded, setIsExpanded] = useState(false);
  const { content, documentTitle, reocordType, noOfDocs } = group;
  // Decides whether the bar appears, while the pictures come from `content`. With a `noOfDocs` of
  // "6" the card shows four pictures and the bar; with "4" there is no bar. An undefined number
  // becomes NaN, which isn't greater than four, so there is no bar either.
  const count = Number(noOfDocs);
  // Empty facts are removed before they are joined, so that no separator is left over when the
  // type or the number is missing.
  const facts = [
    getTypeName(t, reocordType),
    noOfDocs && t('DocumentUpload.txtDocumentsNumber', { count }),
  ].filter(Boolean);
  // The grid cuts `content` only at its end, so the index of a picture is also its index in the
  // whole group, expanded or not. `onOpen` relies on this. The index also serves as the key of a
  // document without a URL, and the label counts from 1.
  return (
    <View style={styles.card}>
      <SensitiveView style={styles.head}>
        {!!documentTitle && <Text style={styles.title}>{documentTitle}</Text>}
        <Text style={styles.facts}>{facts.join(' · ')}</Text>
      </SensitiveView>
      <View style={styles.grid}>
        {content.slice(0, isExpanded ? undefined : INITIAL_COUNT).map(({ attachment }, index) => (
          <Press
            key={attachment.url ?? index}
            onPress={() => onOpen(index)}
            pressedOpacity={0.6}
            accessibilityLabel={t('DocumentView.number', { number: index + 1 })}
            style={styles.cell}
          >
            <DocumentPicture file={attachment} style={styles.picture} />
          </Press>
        ))}
      </View>
      {count > INITIAL_COUNT && (
        <Press
          itemName={documentTitle}
          onPress={() => setIsExpanded(!isExpanded)}
          pressedOpacity={0.6}
          aria-expanded={isExpanded}
          style={styles.bar}
        >
          <Text style={styles.more}>
            {t(isExpanded ? 'DocumentUpload.showLess' : 'DocumentUpload.showMore')}
          </Text>
        </Press>
      )}
    </View>
  );
}

/**
 * A cell has a fixed height, and the picture in it takes what the padding of 4 leaves.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
    head: { gap: 2, padding: 16, paddingBottom: 8 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    facts: { ...typography.content_regular, color: text.text_body },
    grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 12, paddingBottom: 12 },
    cell: { width: '25%', height: 85, padding: 4 },
    picture: { flex: 1 },
    bar: {
      minHeight: 44,
      alignItems: 'center',
      justifyContent: 'center',
      borderTopWidth: 1,
      borderTopColor: border.border_default,
    },
    more: { ...typography.content_semibold, color: text.text_highlight_primary },
  });
