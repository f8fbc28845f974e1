import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { QueryBody } from '@/components/screen/QueryBody';
import { Section } from '@/components/screen/Section';
import { VisitTimes } from '../../components/VisitTimes';
import { areTaken } from '../../logic/timeChoice';
import type { useCartCheckout } from '../logic/useCartCheckout';
import type { useVisitGroups } from '../logic/useVisitGroups';

interface Props {
  cart: ReturnType<typeof useVisitGroups>;
  checkout: ReturnType<typeof useCartCheckout>;
  /** Asks for a time for each service. */
  onBookApart: () => void;
}

/** When somebody is to come: in one visit, or in several if it takes them. */
export function CartTimes({ cart: { groups, days: read }, checkout, onBookApart }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <Section title={t('CareCart.when')}>
      {checkout.takesSeveral ? (
        <Text style={styles.note}>{t('CareCart.takesVisits', { count: groups.length })}</Text>
      ) : (
        <QueryBody
          query={read}
          isEmpty={areTaken}
          empty={<Text style={styles.note}>{t('OrderConfirmation.noSlotsAvailable')}</Text>}
        >
          {days => (
            <VisitTimes
              days={days}
              chosen={checkout.chosen}
              onChoose={checkout.choose}
              isLacking={checkout.lacks.time}
            />
          )}
        </QueryBody>
      )}
      {groups.length > 1 && !checkout.takesSeveral && (
        <View style={styles.apart}>
          <Text style={styles.note}>
            {t('HomecareCart.bookseprateSlotText1')}
            <Text style={styles.strong}>{t('HomecareCart.bookseprateSlotText2')}</Text>
            {t('HomecareCart.bookseprateSlotText3')}
          </Text>
          <ThemedSubmitButton
            type="secondary_L"
            title={t('HomecareCart.bookseprateSlotBtn')}
            onPress={onBookApart}
            textAutomationID={renderAutomationIDs(HomecareAutomationIds.HC_CART.BOOK_SEPERATE_SLOTS)}
          />
        </View>
      )}
    </Section>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    note: { ...typography.subhead_regular, color: text.text_body },
    strong: { ...typography.subhead_bold },
    apart: { gap: 12 },
  });
