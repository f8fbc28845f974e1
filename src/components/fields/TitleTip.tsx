import { useRef, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View, type ViewInstance } from 'react-native';
import { useText } from '@/base/texts/text';
import { navy } from '@/base/theme/colors';
import { hexToRgba } from '@/base/theme/hexToRgba';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';
import { Overlay } from '../dialogs/Overlay';
import { Graphic, type ImageSource } from '../images/Graphic';
import { joinLabels } from '../visibility/joinLabels';

interface Props {
  icon: ImageSource;
  /** The title that the text explains. */
  title?: string;
  text?: string;
  /** Shown in bold before the text. */
  boldText?: string;
  /** The automation ids of the icon and the text. */
  ids?: { icon?: string; text?: string };
}

/** An icon beside a title. A press on it opens an explanation. */
export function TitleTip({ icon, title, text, boldText, ids }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { width } = useWindowDimensions();
  const anchor = useRef<ViewInstance>(null);
  const [top, setTop] = useState<number>();
  const close = () => setTop(undefined);
  const open = () => anchor.current?.measureInWindow((_x, y, _width, height) => setTop(y + height + 8));

  return (
    <View ref={anchor}>
      <Press
        onPress={open}
        accessibilityLabel={joinLabels(title, boldText !== title && boldText, text)}
        {...renderAutomationIDs(ids?.icon)}
      >
        <Graphic source={icon} style={styles.icon} />
      </Press>
      <Overlay name={title} visible={top !== undefined} onRequestClose={close}>
        <Press style={StyleSheet.absoluteFill} onPress={close} accessibilityLabel={t('Header.close')} />
        <View style={[styles.box, { top, width: width - 25 }]}>
          <Text style={styles.text} {...renderAutomationIDs(ids?.text)}>
            {!!boldText && <Text style={styles.bold}>{boldText} </Text>}
            {text}
          </Text>
        </View>
      </Overlay>
    </View>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) => {
  const textStyle = { ...typography.subhead_regular, fontSize: 15, color: text.text_heading };
  return StyleSheet.create({
    icon: { width: 18, height: 18 },
    box: {
      minHeight: 80,
      alignSelf: 'center',
      justifyContent: 'center',
      // A press on the box also closes it.
      pointerEvents: 'none',
      padding: 16,
      borderRadius: 8,
      backgroundColor: surface.surface_card,
      boxShadow: [{ offsetX: 0, offsetY: 4, blurRadius: 16, color: hexToRgba(navy._1000, 0.16) }],
    },
    text: textStyle,
    bold: { fontFamily: typography.subhead_bold.fontFamily },
  });
};
