/*
 * Shows a pharmacy's name and address, and up to two contact buttons. A button appears only if its
 * number is usable: the phone number goes to the dial pad as it is, while the WhatsApp number is
 * first reduced to digits and then put into a link. Both buttons come from `renderButton`, which
 * gives them the same look.
 */
import { StyleSheet, Text, View } from 'react-native';
import { openDielpad } from '@/base/helpers/linksOpen';
import { ActivityImages } from '@/base/pictures/activityImages';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { Press } from '@/components/buttons/Press';
import { Graphic, type ImageSource } from '@/components/images/Graphic';
import { openAddress } from '@/platform/openAddress';
import type { PrescriptionOrder } from '../data/tracking';

const ids = PharmacyAutomationIds.PHARMACY_DETAILS;

/** The pharmacy that prepares an order, with buttons to call it or to write to it. */
export function PharmacyDetails({ pharmacy }: { pharmacy?: PrescriptionOrder['pharmacy_details'] | null }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // A missing or `null` pharmacy becomes an empty object, so each field is `undefined`: the
  // heading falls back to the general text and no button appears. An empty name gets the same
  // fallback, because of `||`.
  const { name, address, phoneNumber, whatsappNumber } = pharmacy ?? {};
  // WhatsApp's links need the country code without "+" or zeros before it.
  const chatNumber = String(whatsappNumber ?? '')
    .replace(/\D/g, '')
    .replace(/^0+/, '');
  // Builds one contact button. `onPress` may return anything, including a promise; `void` drops
  // the result, so nothing here waits for the dial pad or the chat to open.
  const renderButton = (title: string, icon: ImageSource, id: string, onPress: () => unknown) => (
    <Press
      onPress={() => void onPress()}
      pressedOpacity={0.6}
      style={styles.button}
      {...renderAutomationIDs(id)}
    >
      <Graphic source={icon} style={styles.icon} />
      <Text style={styles.link}>{title}</Text>
    </Press>
  );
  // For the chat number, the order of the two replacements matters: "+00 12-34" first becomes
  // "001234" and then "1234". With the zeros first, the plus sign would keep them from being at
  // the start. A number without digits, or with zeros alone, ends as an empty string, which hides
  // the button.
  return (
    <View style={styles.section}>
      <Text style={styles.heading} {...renderAutomationIDs(ids.TITLE)}>
        {name || t('Prescription.pharmacy')}
      </Text>
      <View style={styles.row}>
        <Graphic source={ActivityImages.PHARMACY} style={styles.icon} {...renderAutomationIDs(ids.IMAGE)} />
        <Text style={styles.text} {...renderAutomationIDs(ids.ADDRESS)}>
          {address}
        </Text>
      </View>
      <View style={styles.row}>
        {!!phoneNumber &&
          renderButton(t('Prescription.call'), CommonImages.NEW_CALL_ICON, ids.CALL, () =>
            openDielpad(phoneNumber),
          )}
        {!!chatNumber &&
          renderButton(t('Prescription.whatsApp'), ActivityImages.CHAT, ids.CHAT, () =>
            openAddress(`https://wa.me/${chatNumber}`),
          )}
      </View>
    </View>
  );
}

/**
 * `flex: 1` lets two buttons share the row equally and a single one fill it. The address and the
 * button titles may shrink, so long texts wrap beside their icons.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 8 },
    heading: { ...typography.content_bold, color: text.text_heading },
    row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    text: { ...typography.content_regular, flexShrink: 1, color: text.text_body },
    button: {
      flex: 1,
      minHeight: 44,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 8,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
    },
    icon: { width: 24, height: 24 },
    link: { ...typography.content_bold, flexShrink: 1, color: text.action },
  });
