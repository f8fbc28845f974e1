/*
 * Renders where an order goes and what the driver should know. The address block comes first,
 * followed by one row for each instruction, with an icon looked up by the instruction's id. Each
 * row's key joins the id and the index, so an instruction that occurs twice still has a unique
 * key.
 */
import MapPin from 'lucide-react-native/icons/map-pin';
import MessageSquare from 'lucide-react-native/icons/message-square';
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
const locationIcon = lineIcon(MapPin, { color: green._700 });
/**
 * Stands in for an instruction whose id has no icon of its own.
 */
const messageIcon = lineIcon(MessageSquare, { color: green._700 });
/**
 * The wider type lets any id be looked up and makes the result possibly undefined, so the compiler
 * knows that the fallback to messageIcon is needed.
 */
const icons: Partial<Record<string, Picture>> = instructionIcons;

/** The service's name for an instruction that the buyer has written. */
const CUSTOM_INSTRUCTION = 'Additional Instructions';

/** The delivery address of an order, and the instructions for its driver. */
export function Delivery({ order }: { order: Order }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // An order without address details or instructions still renders, because the defaults replace
  // undefined. They don't replace null. The customer's name is used when delivery_name is absent
  // or an empty string.
  const { delivery_details: delivery = {}, delivery_instructions: instructions = [], customer_name } = order;
  // Only home and office addresses get a line with their type; for other values that line is left
  // out.
  const { delivery_type: type } = delivery;
  return (
    <Section frame="padded" title={t('MyOrderDetails.deliverAddress')}>
      <View style={styles.row}>
        <Graphic source={locationIcon} style={styles.icon} />
        <View style={styles.texts}>
          <Text style={styles.name}>{delivery.delivery_name || customer_name}</Text>
          <Text style={styles.text}>{withTextDirection(delivery.address)}</Text>
          {(type === ADDRESS_TYPES.HOME || type === ADDRESS_TYPES.OFFICE) && (
            <Text style={styles.text}>{ADDRESS_TYPES.getLocalized(type)}</Text>
          )}
        </View>
      </View>
      {instructions.map(({ id, name, message }, index) => (
        <View key={`${id}${index}`} style={styles.row}>
          <Graphic
            source={icons[id] ?? messageIcon}
            style={styles.icon}
            {...renderAutomationIDs(INSTRUCTION_IMAGE)}
          />
          <Text style={[styles.text, styles.texts]} {...renderAutomationIDs(INSTRUCTION)}>
            {name === CUSTOM_INSTRUCTION ? message : name}
          </Text>
        </View>
      ))}
    </Section>
  );
}

/**
 * The flex of texts gives the text the width that the icon leaves, so long addresses and
 * instructions wrap inside the row. Instruction texts combine it with the text style, since they
 * have no view around them.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: 12 },
    icon: { width: 24, height: 24 },
    texts: { flex: 1 },
    name: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
