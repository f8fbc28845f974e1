/*
 * Lays out a heading, an optional note and the caller's content below them. The note is nested
 * inside the heading's `Text`, so it flows on in the title's line and belongs to the same header.
 * An empty note draws nothing.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';

interface Props {
  title: string;
  /** Of the title, for test tools. */
  titleID?: string;
  /** Beside the title, and smaller. */
  note?: string;
  noteID?: string;
  children: ReactNode;
}

/** A part of a page under its title. */
export function Section({ title, titleID, note, noteID, children }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={styles.title} {...renderAutomationIDs(titleID)}>
        {title}
        {!!note && (
          <Text style={styles.note} {...renderAutomationIDs(noteID)}>
            {`  ${note}`}
          </Text>
        )}
      </Text>
      {children}
    </View>
  );
}

/**
 * Takes the theme as an argument because the hook that reads it can only run inside the component.
 * The sheet is built on each render, so it follows a change of theme.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 12 },
    title: { ...typography.headline_bold, color: text.text_heading },
    note: { ...typography.content_semibold, color: text.text_body },
  });
