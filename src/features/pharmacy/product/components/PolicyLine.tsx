import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { lineIcon, mirroredInRTL, type Picture } from '@/base/pictures/picture';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { ProductAutomationIds } from '@/components/automation/productIds';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { PolicySheet, type Policy } from './PolicySheet';

const arrowIcon = mirroredInRTL(lineIcon(ChevronRight));

interface Props {
  picture?: Picture;
  /** The automation id of the picture. */
  pictureId?: string;
  text: string;
  /** Smaller text below. */
  detail?: string;
  /** The text that opens on a press. Without a text, the row isn't a button. */
  policy?: Policy;
}

/** A row about a policy of a product, such as its return. A press opens the full text. */
export function PolicyLine({ picture, pictureId, text, detail, policy }: Props) {
  const styles = Styles(useTokenizedTheme());
  const [isOpen, setIsOpen] = useState(false);
  const content = (
    <>
      {picture && <Graphic source={picture} style={styles.icon} {...renderAutomationIDs(pictureId)} />}
      <View style={styles.texts}>
        <Text style={styles.text} {...renderAutomationIDs(removeSpace(text))}>
          {preventLineBreaks(text)}
        </Text>
        {!!detail && <Text style={styles.detail}>{preventLineBreaks(detail)}</Text>}
      </View>
    </>
  );
  if (!policy) return <View style={styles.row}>{content}</View>;
  return (
    <>
      <Press onPress={() => setIsOpen(true)} pressedOpacity={0.6} style={styles.row}>
        {content}
        <Graphic
          source={arrowIcon}
          style={styles.arrow}
          {...renderAutomationIDs(ProductAutomationIds.POLICY.ARROW)}
        />
      </Press>
      <PolicySheet policy={isOpen ? policy : undefined} onClose={() => setIsOpen(false)} />
    </>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
    icon: { width: 24, height: 24, tintColor: text.action },
    texts: { flex: 1, gap: 2 },
    text: { ...typography.content_semibold, color: text.text_heading },
    detail: { ...typography.footer_medium, color: text.text_body },
    arrow: { width: 20, height: 20, tintColor: text.text_body },
  });
