import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Picture } from '@/base/pictures/picture';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic, type ImageSource } from '@/components/images/Graphic';

interface Props {
  picture?: ImageSource;
  name?: string;
  isBold?: boolean;
  /** Shown below the name. */
  children?: ReactNode;
  /** Shown at the end of the row. */
  arrow?: Picture;
  /** The row can't be opened at the moment. */
  isDisabled?: boolean;
  /** For a row that shows and hides its content: whether the content is visible. */
  isOpen?: boolean;
  onPress?: () => void;
}

/** One kind of answer, with the patient's entries. */
export function AnswerRow({ picture, name, isBold, children, arrow, isDisabled, isOpen, onPress }: Props) {
  const styles = Styles(useTokenizedTheme());
  const rowStyle = [styles.row, isDisabled && styles.off];
  const content = (
    <>
      <Graphic source={picture} style={styles.picture} />
      <View style={styles.texts}>
        {!!name && (
          <Text numberOfLines={1} style={[styles.name, isBold && styles.bold]}>
            {name}
          </Text>
        )}
        {children}
      </View>
      {arrow && <Graphic source={arrow} style={styles.arrow} />}
    </>
  );
  if (!onPress) return <View style={rowStyle}>{content}</View>;
  return (
    <Press
      disabled={isDisabled}
      aria-expanded={isOpen}
      onPress={onPress}
      pressedOpacity={0.6}
      style={rowStyle}
    >
      {content}
    </Press>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: {
      minHeight: 72,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 16,
      paddingVertical: 12,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    off: { opacity: 0.5 },
    picture: { width: 32, height: 32 },
    texts: { flex: 1, gap: 2 },
    name: { ...typography.subhead_regular, color: text.text_heading },
    bold: typography.subhead_bold,
    arrow: { width: 20, height: 20, tintColor: text.text_body },
  });
