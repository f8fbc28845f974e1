import CreditCard from 'lucide-react-native/icons/credit-card';
import { StyleSheet, Text, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '../automation/ids';
import { Graphic } from '../images/Graphic';
import { Tag } from '../status/Tag';
import { CardNumber } from './CardNumber';
import { expiryOf, networkOf, type SavedCardRecord } from './savedCard';

const cardIcon = lineIcon(CreditCard);
const LOGO = { width: 100, height: 30 };

/** A saved payment card: its network, its last digits and its expiry date. */
export function PaymentCard({ card }: { card: SavedCardRecord }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const expiry = expiryOf(card);
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        {card.cardIssuerLogo ? (
          <Graphic
            source={fastly(card.cardIssuerLogoPNG, LOGO)}
            style={LOGO}
            {...renderAutomationIDs('card_type')}
          />
        ) : (
          <View style={styles.network}>
            <Graphic source={cardIcon} {...renderAutomationIDs('img_Card_Type')} />
            <Text style={styles.number}>{networkOf(card)}</Text>
          </View>
        )}
        {!!card.isDefault && (
          <Tag
            text={t('MyPayments.Default')}
            style={styles.tag}
            textStyle={styles.tagText}
            {...renderAutomationIDs(removeSpace(t('MyPayments.Default')))}
          />
        )}
      </View>
      <CardNumber card={card} style={styles.number} />
      {!!expiry && (
        <Text style={[styles.expiry, card.isExpired && styles.expired]}>
          <Text {...renderAutomationIDs(removeSpace(t('SelectInsuranceProvider.ExpiresOn')))}>
            {expiry.label}
          </Text>{' '}
          <Text {...renderAutomationIDs('expiry_date')}>{expiry.date}</Text>
        </Text>
      )}
    </View>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 4 },
    line: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 8 },
    network: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    number: { ...typography.content_semibold, color: text.text_heading },
    tag: { backgroundColor: surface.surface_primary_light },
    tagText: { ...typography.small_bold, color: text.text_heading },
    expiry: { ...typography.footer_medium, color: text.text_body },
    expired: { color: text.caution_action },
  });
