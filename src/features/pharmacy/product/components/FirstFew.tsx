import { useState, type ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';

interface Props<Item> {
  /** What the list is called. */
  title: string;
  items: readonly Item[];
  /** How many are shown at first. */
  few: number;
  draw: (item: Item, index: number) => ReactNode;
}

/** The first ones of a list, and all of them for who wants to know. */
export function FirstFew<Item>({ title, items, few, draw }: Props<Item>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [isWhole, setIsWhole] = useState(false);
  const toggle = t(isWhole ? 'ProductDetail.Less' : 'ProductDetail.More');
  return (
    <>
      {(isWhole ? items : items.slice(0, few)).map(draw)}
      {items.length > few && (
        <Press
          aria-expanded={isWhole}
          itemName={title}
          onPress={() => setIsWhole(!isWhole)}
          pressedOpacity={0.6}
          style={styles.more}
        >
          <Text style={styles.link} {...renderAutomationIDs(removeSpace(toggle))}>
            {toggle}
          </Text>
        </Press>
      )}
    </>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    more: {
      minHeight: 48,
      justifyContent: 'center',
      borderTopWidth: 1,
      borderTopColor: border.border_default,
    },
    link: { ...typography.content_bold, color: text.action },
  });
