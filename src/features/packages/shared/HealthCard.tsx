import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import { useCurrency } from '@/components/money/useCurrency';
import { CardBadge } from '@/components/status/CardBadge';
import type { HealthPackage } from '@/features/doctors/data/types';
import { ExpiryBadge } from '../components/ExpiryBadge';

interface Props {
  item: HealthPackage;
  /** The name of the package with marked parts, such as a search term. */
  title?: ReactNode;
  /** Without this function the card can't be pressed. */
  onPressCard?: () => void;
  /** Shows the picture above the text, for a row of cards. */
  isUpright?: boolean;
}

/** A health package in a list. */
export function HealthCard({ item, title, onPressCard, isUpright = false }: Props) {
  const t = useText();
  const currency = useCurrency();
  const styles = Styles(useTokenizedTheme());
  const { name, price, discount = 0, countOfServicesListed: count, imageUrl } = item;
  const content = (
    <>
      <Graphic source={imageUrl} resizeMode="cover" style={isUpright ? styles.top : styles.picture} />
      {!!item.isPellioExclusive && (
        <CardBadge customText={t('HealthCard.exclusive')} customTextStyle={styles.exclusive} />
      )}
      <View style={[styles.texts, !isUpright && styles.centred]}>
        <Text style={styles.name}>{title ?? preventLineBreaks(name)}</Text>
        {!!count && <Text style={styles.count}>{t('HealthCard.services', { count })}</Text>}
        {!!item.isHomeSampleCollectionAllowed && <Text style={styles.fact}>{t('HealthCard.home')}</Text>}
        {!!price && (
          <Price
            amount={price}
            previousAmount={Number(discount) ? Number(price) + Number(discount) : undefined}
            currency={currency}
          />
        )}
        <ExpiryBadge packageExpiryDate={item.packageExpiryDate} />
      </View>
    </>
  );
  const box = [styles.card, isUpright && styles.upright];
  if (!onPressCard) return <View style={box}>{content}</View>;
  return (
    <Press onPress={onPressCard} pressedOpacity={0.6} style={box}>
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
    upright: { width: 200, flexDirection: 'column' },
    top: { width: '100%', aspectRatio: 1.3 },
    picture: { width: 116, alignSelf: 'stretch' },
    texts: { flex: 1, gap: 4, padding: 12 },
    centred: { justifyContent: 'center' },
    name: { ...typography.subhead_bold, color: text.text_heading },
    count: { ...typography.footer_bold, color: text.text_body },
    fact: { ...typography.footer_medium, color: text.text_body },
    exclusive: { ...typography.footer_bold, color: text.button_action },
  });
