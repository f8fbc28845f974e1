import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import { useCurrency } from '@/components/money/useCurrency';

/** Examinations that are sold together. */
export interface HealthPackage {
  id: string;
  name: string;
  price: number;
  /** How much less that is than before. */
  discount?: number;
  countOfServicesListed?: number;
  imageUrl?: string;
  isHomeSampleCollectionAllowed?: boolean;
}

interface Props {
  item: HealthPackage;
  /** Its name, where parts of it are marked. */
  title?: ReactNode;
  /** Without it the card tells of the package and opens nothing. */
  onPressCard?: () => void;
}

/** A health package in a list. */
export function HealthCard({ item, title, onPressCard }: Props) {
  const t = useText();
  const currency = useCurrency();
  const styles = Styles(useTokenizedTheme());
  const { name, price, discount = 0, countOfServicesListed: count, imageUrl } = item;
  const content = (
    <>
      <Graphic source={imageUrl} resizeMode="cover" style={styles.picture} />
      <View style={styles.texts}>
        <Text style={styles.name}>{title ?? name}</Text>
        {!!count && <Text style={styles.count}>{t('HealthCard.services', { count })}</Text>}
        {item.isHomeSampleCollectionAllowed && <Text style={styles.fact}>{t('HealthCard.home')}</Text>}
        <Price amount={price} before={discount ? price + discount : undefined} currency={currency} />
      </View>
    </>
  );
  if (!onPressCard) return <View style={styles.card}>{content}</View>;
  return (
    <Press onPress={onPressCard} heldOpacity={0.6} style={styles.card}>
      {content}
    </Press>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      overflow: 'hidden',
      minHeight: 116,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    picture: { width: 116, alignSelf: 'stretch' },
    texts: { flex: 1, justifyContent: 'center', gap: 4, padding: 12 },
    name: { ...typography.subhead_bold, color: text.text_heading },
    count: { ...typography.footer_bold, color: text.text_body },
    fact: { ...typography.footer_medium, color: text.text_body },
  });
