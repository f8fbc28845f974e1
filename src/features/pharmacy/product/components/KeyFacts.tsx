import { StyleSheet, Text, View } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { ProductAutomationIds } from '@/components/automation/productIds';
import { Appear } from '@/platform/movement/appear';
import type { ProductFact } from '../../data/types';

const ids = ProductAutomationIds.GALLERY;

/** More facts don't fit on a picture. */
const MAX_FACTS = 4;

interface Props {
  facts?: readonly ProductFact[];
  /** Starts the animation in which the facts appear one after the other. */
  isVisible: boolean;
}

/** The highlights of a product, above its picture. */
export function KeyFacts({ facts = [], isVisible }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const title = t('ProductDetail.keyhighlights');
  return (
    <View pointerEvents="none" style={styles.ground} {...renderAutomationIDs(ids.FACTS)}>
      {isVisible && (
        <>
          <Appear ms={200}>
            <Text style={styles.title} {...renderAutomationIDs(removeSpace(title))}>
              {title}
            </Text>
          </Appear>
          {facts.slice(0, MAX_FACTS).map(({ attributeLabel = '', label = '' }, index) => (
            <Appear key={attributeLabel} ms={500 + 100 * index} offsetAbove={8}>
              <View style={[styles.fact, index > 0 && styles.divided]}>
                <Text numberOfLines={1} style={styles.name} {...renderAutomationIDs(ids.FACT)}>
                  {preventLineBreaks(attributeLabel)}
                </Text>
                <Text numberOfLines={1} style={styles.value} {...renderAutomationIDs(ids.FACT_VALUE)}>
                  {preventLineBreaks(String(label))}
                </Text>
              </View>
            </Appear>
          ))}
        </>
      )}
    </View>
  );
}

const Styles = ({ colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    ground: {
      ...StyleSheet.absoluteFill,
      justifyContent: 'center',
      gap: 6,
      paddingHorizontal: 24,
      backgroundColor: surface.surface_best_seller,
    },
    title: { ...typography.subhead_bold, color: text.button_action },
    fact: { gap: 2 },
    divided: { paddingTop: 6, borderTopWidth: 1, borderTopColor: colors.neutral_500 },
    name: { ...typography.footer_medium, color: text.button_action },
    value: { ...typography.content_bold, color: text.button_action },
  });
