import type { ComponentRef } from 'react';
import { Text, View, type StyleProp, type TextProps, type TextStyle } from 'react-native';
import { openAddress } from '@/platform/openAddress';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { CommonAutomationIds } from '../automation/commonIds';
import { renderAutomationIDs } from '../automation/ids';
import { ProductAutomationIds } from '../automation/productIds';
import { HtmlPicture } from './HtmlPicture';
import { paragraphsOf, type Run } from './paragraphs';
import { RenderHTMLStyle, StyleWithOrbiskTheme, StyleWithTokenizedTheme } from './styles';

const { OVERVIEW } = ProductAutomationIds;

interface Props {
  theme?: AnyTheme;
  /** HTML, or plain text. */
  text?: string | null;
  header?: string;
  /** The heading stands at the top and is handed over to be measured. */
  isInformation?: boolean;
  setOverViewlayOut?: (heading: ComponentRef<typeof Text>) => void;
  /** Gives each paragraph and each item of a list a row of its own. Only then there is room for pictures. */
  isRenderNode?: boolean;
  numberOfLines?: number;
  onTextLayoutChange?: TextProps['onTextLayout'];
  isDarkMode?: boolean;
  textStyle?: StyleProp<TextStyle>;
  /** Opens an address of the text. Without it the device does. */
  onLink?: (address: string) => void;
}

/** A short rich text from a server, as native text. */
export function RenderHTML({ theme, text, header, isInformation = false, ...given }: Props) {
  const tokens = useTokenizedTheme();
  const styles = pickStyles(theme ?? tokens, {
    legacy: RenderHTMLStyle,
    orbisk: StyleWithOrbiskTheme,
    tokenized: StyleWithTokenizedTheme,
  });
  const paragraphs = paragraphsOf(text?.startsWith('<') ? text : `<p>${text ?? ''}</p>`, !!given.onLink);
  const words = paragraphs.filter(({ picture }) => !picture);
  const limits = { numberOfLines: given.numberOfLines, onTextLayout: given.onTextLayoutChange };
  const id = renderAutomationIDs(CommonAutomationIds.COMMON_CTAS.HTML_VIEW);

  const draw = (runs: Run[]) =>
    runs.map(({ text: letters, marks, link }, index) => (
      <Text
        key={index}
        // What is struck out looks so wherever it stands.
        style={[
          marks.map(mark => styles[mark]),
          link && styles.link,
          marks.includes('struck') && styles.struck,
        ]}
        {...(link && {
          accessibilityRole: 'link',
          onPress: () => (given.onLink ? given.onLink(link) : void openAddress(link)),
        })}
      >
        {letters}
      </Text>
    ));

  const rows = () => (
    <View {...id}>
      {paragraphs.map(({ marker, runs, picture }, index) => (
        <View key={index} style={styles.bulletContainer}>
          {marker === '•' && <View style={styles.bulletStyle} />}
          {marker && marker !== '•' && <Text style={[styles.text, styles.number]}>{`${marker} `}</Text>}
          {picture ? (
            <View style={styles.bulletPointText}>
              <HtmlPicture picture={picture} onLink={given.onLink} />
            </View>
          ) : (
            <Text
              style={[styles.text, styles.bulletPointText]}
              {...limits}
              {...renderAutomationIDs(marker ? OVERVIEW.ITEM : OVERVIEW.TEXT)}
            >
              {draw(runs)}
            </Text>
          )}
        </View>
      ))}
    </View>
  );

  const oneText = () => (
    <Text style={[styles.text, !given.isDarkMode && styles.softText, given.textStyle]} {...limits} {...id}>
      {words.map(({ marker, runs }, index) => (
        <Text key={index}>
          {index > 0 && '\n'}
          {marker && `${marker} `}
          {draw(runs)}
        </Text>
      ))}
    </Text>
  );

  return (
    <View style={styles.container}>
      {!!header && (
        <Text
          ref={heading => void (isInformation && heading && given.setOverViewlayOut?.(heading))}
          style={[styles.overviewHeading, isInformation && styles.firstHeading]}
          accessibilityRole="header"
        >
          {header}
        </Text>
      )}
      {given.isRenderNode ? rows() : oneText()}
    </View>
  );
}
