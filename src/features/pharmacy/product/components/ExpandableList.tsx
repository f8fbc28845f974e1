/*
 * Renders a list cut to its first items and lets the user switch between the short and the full
 * form. The open state lives here and starts closed, while the look of an item is left to the
 * caller.
 */
import { useState, type ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';

interface Props<Item> {
  /** The title of the list. */
  title: string;
  items: readonly Item[];
  /** The number of items that are visible at first. */
  initialCount: number;
  /**
   * Passed straight to map, so the returned element must carry its own key. The index counts from
   * the start of the full list in both forms.
   */
  renderItem: (item: Item, index: number) => ReactNode;
}

/** The first items of a list, with a button that shows all of them. */
export function ExpandableList<Item>({ title, items, initialCount, renderItem }: Props<Item>) {
  // With 7 items and an initialCount of 5, the button switches between 5 and 7 items. With exactly
  // 5 there is nothing more to show, so the button is left out.
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [isExpanded, setIsExpanded] = useState(false);
  const label = t(isExpanded ? 'ProductDetail.Less' : 'ProductDetail.More');
  return (
    <>
      {(isExpanded ? items : items.slice(0, initialCount)).map(renderItem)}
      {items.length > initialCount && (
        <Press
          aria-expanded={isExpanded}
          itemName={title}
          onPress={() => setIsExpanded(!isExpanded)}
          pressedOpacity={0.6}
          style={styles.more}
        >
          <Text style={styles.link} {...renderAutomationIDs(removeSpace(label))}>
            {label}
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
