import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { consentAvailableOrNot, RxAvailableOrNot } from '@/base/helpers/homecareNeeds';
import { fastly } from '@/base/helpers/imageAddress';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import { useCurrency } from '@/components/money/useCurrency';
import type { HomecareItem } from '../data/services';
import { timeConvert } from '../logic/careSlots';

interface Props {
  name: string;
  /** The catalogue's record, once it is known. */
  details?: HomecareItem;
  packageName?: string;
  price?: { amount: number; previousAmount?: number };
  /** Why the service can't be booked now. */
  obstacle?: string;
  onPress?: () => void;
  /** The automation ids of the whole item, and of the button that opens it. */
  ids?: { whole: string; button: string };
  /** Buttons for the item. */
  children?: ReactNode;
}

/** A service or package that the patient books, or has booked. */
export function CareItem({ name, details, packageName, price, obstacle, onPress, ids, children }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const currency = useCurrency();
  const { serviceTime, photos } = details ?? {};
  const facts = [
    !!serviceTime && timeConvert(serviceTime),
    packageName && t('CareItem.partOf', { name: packageName }),
    RxAvailableOrNot(details) && t('ServiceAndPackage.rxRequied'),
    consentAvailableOrNot(details) && t('CareItem.consent'),
  ].filter(Boolean);
  return (
    <View style={styles.item} {...renderAutomationIDs(ids?.whole)}>
      <Press
        onPress={onPress}
        disabled={!onPress}
        pressedOpacity={0.6}
        style={styles.row}
        {...renderAutomationIDs(ids?.button)}
      >
        <Graphic
          source={fastly(photos?.[0]?.url, { height: 160 })}
          resizeMode="cover"
          style={[styles.picture, !!obstacle && styles.dim]}
        />
        <View style={styles.texts}>
          <Text style={styles.name}>{preventLineBreaks(name)}</Text>
          {facts.length > 0 && <Text style={styles.facts}>{facts.join(' · ')}</Text>}
          {!!price && !obstacle && <Price {...price} currency={currency} />}
          {!!obstacle && <Text style={styles.obstacle}>{obstacle}</Text>}
        </View>
      </Press>
      {children}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    item: { gap: 4 },
    row: { flexDirection: 'row', gap: 12 },
    picture: { width: 72, height: 72, borderRadius: 8 },
    dim: { opacity: 0.3 },
    texts: { flex: 1, gap: 4 },
    name: { ...typography.subhead_bold, color: text.text_heading },
    facts: { ...typography.footer_medium, color: text.text_body },
    obstacle: { ...typography.content_semibold, color: text.caution_action },
  });
