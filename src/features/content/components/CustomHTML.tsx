/*
 * Shows an editor's HTML text in a card, with an optional title, button and picture. The
 * description is cleaned before it is rendered, and links in the text, the button and the picture
 * all go through `openTextLink`. The description decides whether there is a card at all; the other
 * parts appear if their own field is filled.
 */
import { StyleSheet, Text, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ContentAutomationIds } from '@/components/automation/contentIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { RenderHTML } from '@/components/html/RenderHTML';
import { Graphic } from '@/components/images/Graphic';
import type { BlockProps } from '../logic/components';
import { openTextLink } from '../logic/openTextLink';

const ids = ContentAutomationIds.HTML_CARD;

/** Removes what the text editor leaves behind: line breaks written as `\n`, and empty paragraphs. */
export const cleanHTML = (html: string) =>
  ['\\n', '<p><br></p>', '<strong><br></strong>'].reduce(
    (text, leftover) => text.replaceAll(leftover, ''),
    html,
  );

/**
 * The types say that these fields are present, but the component checks most of them before use,
 * because an empty or missing value hides or disables a part.
 */
interface Card {
  description: string;
  buttonName: string;
  /**
   * The button's visibility depends on `buttonName` and not on this link.
   */
  buttonLinkMobile: string;
  imageMobile: string;
  /**
   * Without it the picture is still shown, but can't be pressed.
   */
  imageMobileLink: string;
  imagePosition: string;
}

/** A card with a text and a picture. Both may have links, which may lead to other sites. */
export function CustomHTML({ data }: BlockProps<Card>) {
  const { title, description, buttonName, imageMobile, backgroundColor } = data;
  // The theme hook has to stay above the early return, since React needs the same hooks in each
  // render.
  const styles = Styles(useTokenizedTheme());
  // Title, button and picture aren't shown on their own: without a description the whole block is
  // empty.
  if (!description) return null;
  // `String` keeps a missing position from throwing: it becomes "undefined", which isn't "left".
  // Case doesn't matter, so "Left" matches too, and other values leave the picture after the text.
  const isPictureFirst = String(data.imagePosition).toLowerCase() === 'left';
  // The outer view carries the editor's colour, which shows around the card and not behind its
  // text. In `cleanHTML` the order of removals counts: written line breaks go first, so
  // `<p><br>\n</p>` turns into `<p><br></p>` and is then removed as an empty paragraph.
  return (
    <View style={!!backgroundColor && { backgroundColor }}>
      <View style={[styles.card, isPictureFirst && styles.reversed]}>
        <View style={styles.texts}>
          {!!title && (
            <Text accessibilityRole="header" style={styles.title} {...renderAutomationIDs(ids.TITLE)}>
              {preventLineBreaks(title)}
            </Text>
          )}
          <RenderHTML text={cleanHTML(description)} isRenderNode onLink={openTextLink} />
          {!!buttonName && (
            <Press
              accessibilityRole="link"
              onPress={() => openTextLink(data.buttonLinkMobile)}
              pressedOpacity={0.8}
              style={styles.button}
            >
              <Text style={styles.buttonText} {...renderAutomationIDs(ids.BUTTON)}>
                {buttonName}
              </Text>
            </Press>
          )}
        </View>
        {!!imageMobile && (
          <Press
            accessibilityRole="link"
            accessibilityLabel={title}
            onPress={() => openTextLink(data.imageMobileLink)}
            disabled={!data.imageMobileLink}
            pressedOpacity={0.8}
            style={styles.picture}
          >
            <Graphic
              source={fastly(imageMobile, { width: 108, height: 108 })}
              resizeMode="cover"
              style={StyleSheet.absoluteFill}
              {...renderAutomationIDs(ids.IMAGE)}
            />
          </Press>
        )}
      </View>
    </View>
  );
}

/**
 * `reversed` changes only the visual order; the text remains the first child. `flex: 1` gives the
 * text the width that the picture leaves, and the picture's 108 by 108 matches the size requested
 * from `fastly`, so change these together. `alignSelf` keeps the button as wide as its label
 * instead of stretching it across the column.
 */
const Styles = ({ border, colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 16,
      marginVertical: 8,
      marginHorizontal: 16,
      padding: 16,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
      backgroundColor: colors.neutral_0,
    },
    reversed: { flexDirection: 'row-reverse' },
    texts: { flex: 1, gap: 4 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    button: {
      minHeight: 44,
      alignSelf: 'flex-start',
      justifyContent: 'center',
      marginTop: 12,
      paddingHorizontal: 16,
      borderRadius: 8,
      backgroundColor: colors.primary_400,
    },
    buttonText: { ...typography.content_bold, color: text.button_action },
    picture: {
      width: 108,
      height: 108,
      borderRadius: 6,
      overflow: 'hidden',
      backgroundColor: colors.neutral_100,
    },
  });
