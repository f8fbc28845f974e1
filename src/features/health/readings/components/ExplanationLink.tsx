/*
 * Shows a small link which opens a sheet with a title and paragraphs. Whether the sheet is open is
 * the component's own state, so callers only supply the content. Without paragraphs there is no
 * link at all.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { localizedField } from '../../logic/questions';
import type { Paragraph } from '../../logic/readingDisplay';

export interface ExplanationLinkProps {
  /**
   * Heads the sheet, and is also what a screen reader says for the link, whose visible text is the
   * same for all values.
   */
  title: string;
  /**
   * Missing and empty mean the same: nothing to explain. Callers can therefore pass on a
   * configured list without checking it.
   */
  paragraphs?: readonly Paragraph[];
}

/** A link that opens the explanation of a value. */
export function ExplanationLink({ title, paragraphs = [] }: ExplanationLinkProps) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [isOpen, setIsOpen] = useState(false);
  // Has to follow the hooks above. If it came before `useState`, the number of hooks would change
  // once the paragraphs arrive, and React would fail.
  if (!paragraphs.length) return null;
  // The paragraphs are keyed by their position, which suffices because they hold no state.
  return (
    <>
      <Press
        onPress={() => setIsOpen(true)}
        accessibilityLabel={title}
        pressedOpacity={0.6}
        style={styles.button}
      >
        <Text style={styles.link}>{t('HealthProfile.about')}</Text>
      </Press>
      <BottomModal visible={isOpen} onClose={() => setIsOpen(false)}>
        <View style={styles.content}>
          <OverlayTitle style={styles.title}>{title}</OverlayTitle>
          {paragraphs.map((paragraph, index) => (
            <Text key={index} style={paragraph.isBold ? styles.bold : styles.text}>
              {preventLineBreaks(localizedField(paragraph, 'description'))}
            </Text>
          ))}
        </View>
      </BottomModal>
    </>
  );
}

/**
 * The link is text only, so the minimum height gives it an area large enough to touch.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    button: { minHeight: 44, alignSelf: 'flex-start', justifyContent: 'center' },
    link: { ...typography.content_bold, color: text.action },
    content: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_heading },
    // Closer to the paragraph above, because they belong together.
    bold: { ...typography.content_bold, marginTop: -12, color: text.text_heading },
  });
