import { StyleSheet, Text, View } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { Graphic, type ImageSource } from '@/components/images/Graphic';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';

interface Props {
  picture?: ImageSource;
  title: string;
  lines: readonly string[];
  buttonTitle: string;
  onPress: () => void;
  onClose: () => void;
  /** The automation ids. By default, they are made from the texts. */
  automation?: { picture?: string; title?: string; lines?: readonly string[] };
}

/** Says why a profile was refused, with one button for the next step. */
export function RefusalSheet({ picture, title, lines, buttonTitle, automation = {}, ...rest }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <BottomModal visible onClose={rest.onClose}>
      <View style={styles.content}>
        <Graphic source={picture} style={styles.picture} {...renderAutomationIDs(automation.picture)} />
        <OverlayTitle style={styles.title} {...renderAutomationIDs(automation.title)}>
          {preventLineBreaks(title)}
        </OverlayTitle>
        {lines.map((line, index) => (
          <Text
            key={line}
            style={styles.line}
            {...renderAutomationIDs(automation.lines?.[index] ?? removeSpace(line))}
          >
            {preventLineBreaks(line)}
          </Text>
        ))}
        <View style={styles.button}>
          <ThemedSubmitButton title={buttonTitle} onPress={rest.onPress} />
        </View>
      </View>
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { ...sheetContent, gap: 8 },
    picture: { width: 120, height: 125, alignSelf: 'center' },
    title: { ...typography.title_bold, color: text.text_heading, textAlign: 'center' },
    line: { ...typography.subhead_regular, color: text.text_body, textAlign: 'center' },
    button: { marginTop: 16 },
  });
