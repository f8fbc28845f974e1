/*
 * Shows when the services can be done, in one of two modes chosen by
 * `checkout.needsSeveralVisits`: a note with the number of visits, or a picker for the days that
 * `daysQuery` loads. The chosen time lives in `checkout`, which is read for the current selection
 * and told about a new one, so nothing is stored here. While a single visit is still possible for
 * more than one group, an offer to book them separately follows the picker.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { QueryBody } from '@/components/screen/QueryBody';
import { Section } from '@/components/screen/Section';
import { VisitTimes } from '../../components/VisitTimes';
import { hasNoFreeTime } from '../../logic/getSelectedTime';
import type { useCartCheckout } from '../logic/useCartCheckout';
import type { useVisitGroups } from '../logic/useVisitGroups';

interface Props {
  /**
   * The number of groups is used twice. With 3 groups, the note counts 3 visits if several are
   * needed, and otherwise the separate booking is offered. With 1 group that offer doesn't appear.
   */
  cart: ReturnType<typeof useVisitGroups>;
  /**
   * Its `missing.time` flag only reaches the picker, so it has no effect while the note about
   * several visits is shown.
   */
  checkout: ReturnType<typeof useCartCheckout>;
  /** Called to choose a time for each service. */
  onBookSeparately: () => void;
}

/** The time of the visit, or the number of visits if the services don't fit into one. */
export function CartTimes({ cart: { groups, daysQuery }, checkout, onBookSeparately }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <Section title={t('CareCart.when')}>
      {checkout.needsSeveralVisits ? (
        <Text style={styles.note}>{t('CareCart.takesVisits', { count: groups.length })}</Text>
      ) : (
        <QueryBody
          query={daysQuery}
          isEmpty={hasNoFreeTime}
          empty={<Text style={styles.note}>{t('OrderConfirmation.noSlotsAvailable')}</Text>}
        >
          {days => (
            <VisitTimes
              days={days}
              selection={checkout.selection}
              onSelect={checkout.select}
              isMissing={checkout.missing.time}
            />
          )}
        </QueryBody>
      )}
      {groups.length > 1 && !checkout.needsSeveralVisits && (
        <View style={styles.apart}>
          <Text style={styles.note}>
            {t('HomecareCart.bookseprateSlotText1')}
            <Text style={styles.strong}>{t('HomecareCart.bookseprateSlotText2')}</Text>
            {t('HomecareCart.bookseprateSlotText3')}
          </Text>
          <ThemedSubmitButton
            type="secondary_L"
            title={t('HomecareCart.bookseprateSlotBtn')}
            onPress={onBookSeparately}
            textAutomationID={renderAutomationIDs(HomecareAutomationIds.HC_CART.BOOK_SEPERATE_SLOTS)}
          />
        </View>
      )}
    </Section>
  );
}

/**
 * `strong` sets no colour itself, since nested text inherits it from the `note` around it.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    note: { ...typography.subhead_regular, color: text.text_body },
    strong: { ...typography.subhead_bold },
    apart: { gap: 12 },
  });
