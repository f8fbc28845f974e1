import type { ComponentRef } from 'react';
import { Text, View, type StyleProp, type TextProps, type TextStyle } from 'react-native';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { openAddress } from '@/platform/openAddress';
import { CommonAutomationIds } from '../automation/commonIds';
import { renderAutomationIDs } from '../automation/ids';
import { ProductAutomationIds } from '../automation/productIds';
import { HtmlPicture } from './HtmlPicture';
import { hasTags, parseParagraphs } from './paragraphs';
import { preventLineBreaksInRuns } from './preventLineBreaksInRuns';
import type { Run } from './runs';
import { RenderHTMLStyle, StyleWithOrbiskTheme, StyleWithTokenizedTheme } from './styles';

const { OVERVIEW } = ProductAutomationIds;

interface Props {
  theme?: AnyTheme;
  /** HTML, or plain text. */
  text?: string | null;
  header?: string;
  /** The heading has no space above it, and is passed to `setOverViewlayOut`, which can measure it. */
  isInformation?: boolean;
  setOverViewlayOut?: (heading: ComponentRef<typeof Text>) => void;
  /** Renders each paragraph and each list item as a row of its own. Only then pictures are shown. */
  isRenderNode?: boolean;
  numberOfLines?: number;
  onTextLayoutChange?: TextProps['onTextLayout'];
  isDarkMode?: boolean;
  textStyle?: StyleProp<TextStyle>;
  /** Opens a link of the text. By default the device opens it. */
  onLink?: (address: string) => void;
}

/** Converts a plain text to one paragraph, in which HTML would otherwise ignore the line breaks. */
function toHtml(text: string) {
  const html = hasTags(text) ? text : text.trim().replace(/\r\n?|\n/g, '<br>');
  return html.startsWith('<') ? html : `<p>${html}</p>`;
}

/** Renders a short HTML text from a server as native text. */
export function RenderHTML({ theme, text, header, isInformation = false, ...rest }: Props) {
  const tokens = useTokenizedTheme();
  const styles = pickStyles(theme ?? tokens, {
    legacy: RenderHTMLStyle,
    orbisk: StyleWithOrbiskTheme,
    tokenized: StyleWithTokenizedTheme,
  });
  const paragraphs = parseParagraphs(toHtml(text ?? ''), !!rest.onLink);
  const textParagraphs = paragraphs.filter(({ picture }) => !picture);
  const limits = { numberOfLines: rest.numberOfLines, onTextLayout: rest.onTextLayoutChange };
  const id = renderAutomationIDs(CommonAutomationIds.COMMON_CTAS.HTML_VIEW);

  const renderRuns = (runs: Run[]) =>
    preventLineBreaksInRuns(runs).map(({ text: runText, marks, link }, index) => (
      <Text
        key={index}
        // This style comes last: the underline of a link would otherwise replace the line through the text.
        style={[
          marks.map(mark => styles[mark]),
          link && styles.link,
          marks.includes('struck') && styles.struck,
        ]}
        {...(link && {
          accessibilityRole: 'link',
          onPress: () => (rest.onLink ? rest.onLink(link) : void openAddress(link)),
        })}
      >
        {runText}
      </Text>
    ));

  const renderRows = () => (
    <View {...id}>
      {paragraphs.map(({ marker, runs, picture }, index) => (
        <View key={index} style={styles.bulletContainer}>
          {marker === '•' && <View style={styles.bulletStyle} />}
          {marker && marker !== '•' && <Text style={[styles.text, styles.number]}>{`${marker} `}</Text>}
          {picture ? (
            <View style={styles.bulletPointText}>
              <HtmlPicture picture={picture} onLink={rest.onLink} />
            </View>
          ) : (
            <Text
              style={[styles.text, styles.bulletPointText]}
              {...limits}
              {...renderAutomationIDs(marker ? OVERVIEW.ITEM : OVERVIEW.TEXT)}
            >
              {renderRuns(runs)}
            </Text>
          )}
        </View>
      ))}
    </View>
  );

  const renderAsOneText = () => (
    <Text style={[styles.text, !rest.isDarkMode && styles.softText, rest.textStyle]} {...limits} {...id}>
      {textParagraphs.map(({ marker, runs }, index) => (
        <Text key={index}>
          {index > 0 && '\n'}
          {marker && `${marker} `}
          {renderRuns(runs)}
        </Text>
      ))}
    </Text>
  );

  return (
    <View style={styles.container}>
      {!!header && (
        <Text
          ref={heading => void (isInformation && heading && rest.setOverViewlayOut?.(heading))}
          style={[styles.overviewHeading, isInformation && styles.firstHeading]}
          accessibilityRole="header"
        >
          {header}
        </Text>
      )}
      {rest.isRenderNode ? renderRows() : renderAsOneText()}
    </View>
  );
}
