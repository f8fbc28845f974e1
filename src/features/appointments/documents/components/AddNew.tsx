/*
 * Renders a button whose effect depends on `hasRecords`. Without records there is nothing to
 * choose, so a press starts the upload directly; with records it opens or closes a small menu with
 * two options. Whether the menu is open is the only state kept here, and the work itself is left
 * to the two callbacks.
 */
import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { floatingShadow } from '@/base/theme/shadows';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic, type ImageSource } from '@/components/images/Graphic';
import { UploadDocumentsIcons } from '@/features/documents/shared/pictures';

/**
 * Each callback runs after the menu was told to close, and `onUpload` also runs directly from the
 * button if there are no records.
 */
interface Props {
  hasRecords: boolean;
  onSelectRecord: () => void;
  onUpload: () => void;
}

/** A button that adds files from this device, or from the patient's medical records if there are any. */
export function AddNew({ hasRecords, onSelectRecord, onUpload }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // The limit itself isn't narrow: at a width of 391 the options use the font size 13, at 392 they
  // use 15.
  const isNarrow = useWindowDimensions().width < 392;
  const [isOpen, setIsOpen] = useState(false);
  // A plain function and not a component, so its elements belong directly to `AddNew` and can use
  // its styles and state.
  const renderOption = (icon: ImageSource, name: string, onPress: () => void) => (
    <Press
      onPress={() => {
        // Closes the menu first, so that it isn't still open when users come back from whatever
        // the option opens.
        setIsOpen(false);
        onPress();
      }}
      pressedOpacity={0.6}
      style={styles.choice}
    >
      <Graphic source={icon} style={styles.icon} />
      <Text style={[styles.name, { fontSize: isNarrow ? 13 : 15 }]}>{name}</Text>
    </Press>
  );
  return (
    <View>
      <Press
        onPress={() => (hasRecords ? setIsOpen(!isOpen) : onUpload())}
        pressedOpacity={0.6}
        aria-expanded={hasRecords ? isOpen : undefined}
        style={styles.button}
      >
        <Graphic source={CommonImages.ICON_PLUS} style={styles.icon} />
        <Text style={styles.add}>{t('DocumentUpload.txtAddNew')}</Text>
        {hasRecords && <Graphic source={CommonImages.ARROW_DOWN_GREY} style={styles.icon} />}
      </Press>
      {isOpen && (
        <View style={styles.box}>
          {renderOption(UploadDocumentsIcons.MEDICAL_FILE, t('WaitingRoom.SelectRecord'), onSelectRecord)}
          <View style={styles.line} />
          {renderOption(UploadDocumentsIcons.UPLOAD_DOC, t('WaitingRoom.UploadDevice'), onUpload)}
        </View>
      )}
    </View>
  );
}

/**
 * The box lies over the content below instead of pushing it down. Its `top` of 44 equals the
 * button's `minHeight`, so change both together. `end` instead of `right` lets it follow the
 * reading direction.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    button: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
    icon: { width: 20, height: 20 },
    add: { ...typography.subhead_bold, flexShrink: 1, color: text.text_highlight_primary },
    box: {
      position: 'absolute',
      top: 44,
      end: 0,
      minWidth: 240,
      borderRadius: 12,
      backgroundColor: surface.surface_card,
      boxShadow: floatingShadow,
    },
    choice: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 52, paddingHorizontal: 16 },
    name: { ...typography.subhead_medium, flexShrink: 1, color: text.text_heading },
    line: { height: 1, backgroundColor: border.border_default },
  });
