import MessageSquare from 'lucide-react-native/icons/message-square';
import MapPin from 'lucide-react-native/icons/map-pin';
import { StyleSheet, Text, View } from 'react-native';
import { ADDRESS_TYPES } from '@/base/helpers/addressTypes';
import { lineIcon, type Picture } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { green } from '@/base/theme/colors';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { Graphic } from '@/components/images/Graphic';
import { Section } from '@/components/screen/Section';
import { withTextDirection } from '@/features/places/shared/addressText';
import { instructionIcons } from '../../components/instructionIcons';
import type { Order } from '../../data/order';

const { INSTRUCTION, INSTRUCTION_IMAGE } = PharmacyAutomationIds.ORDER_DELIVERY;
const place = lineIcon(MapPin, { color: green._700 });
const note = lineIcon(MessageSquare, { color: green._700 });
const icons: Partial<Record<string, Picture>> = instructionIcons;

/** What the service calls a message in somebody's own words. */
const OWN_WORDS = 'Additional Instructions';

/** Where an order goes, and what its rider is to know. */
export function Delivery({ order }: { order: Order }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { delivery_details: to = {}, delivery_instructions: instructions = [], customer_name } = order;
  const kind = ADDRESS_TYPES.getLocalized(to.delivery_type);
  return (
    <Section frame="padded" title={t('MyOrderDetails.deliverAddress')}>
      <View style={styles.row}>
        <Graphic source={place} style={styles.icon} />
        <View style={styles.texts}>
          <Text style={styles.name}>{to.delivery_name || customer_name}</Text>
          <Text style={styles.text}>{withTextDirection(to.address)}</Text>
          {kind !== to.delivery_type && <Text style={styles.text}>{kind}</Text>}
        </View>
      </View>
      {instructions.map(({ id, name, message }, index) => (
        <View key={`${id}${index}`} style={styles.row}>
          <Graphic
            source={icons[id] ?? note}
            style={styles.icon}
            {...renderAutomationIDs(INSTRUCTION_IMAGE)}
          />
          <Text style={[styles.text, styles.texts]} {...renderAutomationIDs(INSTRUCTION)}>
            {name === OWN_WORDS ? message : name}
          </Text>
        </View>
      ))}
    </Section>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: 12 },
    icon: { width: 24, height: 24 },
    texts: { flex: 1 },
    name: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
