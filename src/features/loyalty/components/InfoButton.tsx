/*
 * Shows a small icon that opens a bottom sheet with a title and a text. Whether the sheet is open
 * is kept in this component, so each button on a page has its own sheet and the parent only passes
 * the two strings.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { Press } from '@/components/buttons/Press';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { Graphic } from '@/components/images/Graphic';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';

/** An info icon that opens an explanation. */
export function InfoButton({ title, text }: { title: string; text: string }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [isOpen, setIsOpen] = useState(false);
  // The title is part of the label, so that a screen reader can tell several of these buttons
  // apart. The sheet sits beside the button, not inside it, so presses in the sheet don't belong
  // to the button.
  return (
    <>
      <Press
        onPress={() => setIsOpen(true)}
        accessibilityLabel={`${t('ReferralLanding.about')}: ${title}`}
        pressedOpacity={0.6}
        style={styles.button}
      >
        <Graphic
          source={DoctorImages.INFO}
          style={styles.icon}
          {...renderAutomationIDs(PharmacyAutomationIds.REFERRALS.INFO_ICON)}
        />
      </Press>
      <BottomModal visible={isOpen} onClose={() => setIsOpen(false)}>
        <View style={styles.content}>
          <OverlayTitle style={styles.title}>{title}</OverlayTitle>
          <Text style={styles.text}>{text}</Text>
        </View>
      </BottomModal>
    </>
  );
}

/**
 * The 18 wide icon is centred in a 44 wide touch area, which leaves (44 - 18) / 2 = 13 on each
 * side. The negative margin cancels that space at the end; if either width changes, the margin has
 * to change too.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // Its sign ends where its neighbours do.
    button: { width: 44, height: 44, marginEnd: -13, alignItems: 'center', justifyContent: 'center' },
    icon: { width: 18, height: 18 },
    content: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_heading },
  });
