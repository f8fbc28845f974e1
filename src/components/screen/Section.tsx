import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type ViewProps } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '../automation/ids';
import { useAutomationId } from '../automation/useAutomationId';

interface Props extends Pick<ViewProps, 'onLayout'> {
  title?: string;
  /** For test tools; otherwise the title is its own. */
  titleID?: string;
  /** Beside the title, and smaller. */
  note?: string;
  noteID?: string;
  /** Under the title: what there is to know of it. */
  text?: string;
  /** In a frame: with room all around, at the sides of rows that have their own, or with none. */
  frame?: 'padded' | 'rows' | 'bare';
  /** On a page that reaches the edges of the window: what keeps away from them. */
  inset?: 'all' | 'title';
  children?: ReactNode;
}

/** A part of a page, under its title. */
export function Section({ title, titleID, note, noteID, text, frame, inset, children, onLayout }: Props) {
  const styles = Styles(useTokenizedTheme());
  const identify = useAutomationId();
  return (
    <View style={[styles.section, inset === 'all' && styles.inset]} onLayout={onLayout}>
      {!!title && (
        <View style={inset === 'title' && styles.inset}>
          <Text accessibilityRole="header" style={styles.title} {...identify(title, titleID)}>
            {title}
            {!!note && <Text style={styles.note} {...renderAutomationIDs(noteID)}>{`  ${note}`}</Text>}
          </Text>
          {!!text && <Text style={styles.text}>{text}</Text>}
        </View>
      )}
      {frame ? <View style={[styles.frame, styles[frame]]}>{children}</View> : children}
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 12 },
    inset: { paddingHorizontal: 16 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    note: { ...typography.content_semibold, color: text.text_body },
    text: { ...typography.content_regular, color: text.text_body },
    frame: {
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    padded: { gap: 12, padding: 16 },
    rows: { paddingHorizontal: 16 },
    bare: {},
  });
