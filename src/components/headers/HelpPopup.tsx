import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { openDielpad } from '@/base/helpers/linksOpen';
import { CommonImages } from '@/base/pictures/commonImages';
import type { Picture } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';
import { OverlayTitle } from '../dialogs/Overlay';
import { Graphic } from '../images/Graphic';
import { BottomModal } from '../sheets/BottomModal';
import { sheetContent } from '../sheets/sheetContent';
import { useSupportNumber } from './useSupportNumber';

interface ViewProps {
  height: number;
  /** Why help is offered, in place of the usual words. */
  title?: string;
  description?: string;
  /** Without it there is no such entry. */
  handleClickOnContactUs?: () => void;
  /** Without it the call entry is off. */
  handleClickOnCall?: () => void;
  handleClose: () => void;
  /** By these UI tests find its parts; otherwise by what they say. */
  automation?: Partial<Record<'sheet' | 'title' | 'message' | Entry | `${Entry}Picture`, string>>;
}

type Entry = 'contactUs' | 'callUs';

/** Two ways to reach support: writing and calling. */
export function HelpPopUpView({ height, handleClose, automation = {}, ...given }: ViewProps) {
  const t = useText();
  const styles = helpPopUpStyles(useTokenizedTheme());
  const heading = given.title ?? t('HelpCenter.PopupHeader');
  const line = (text: string, style: object, id = removeSpace(text)) => (
    <Text style={style} {...renderAutomationIDs(id)}>
      {text}
    </Text>
  );
  const entry = (name: Entry, picture: Picture, label: string, onPress?: () => void) => (
    <Press
      onPress={onPress}
      disabled={!onPress}
      heldOpacity={0.6}
      accessibilityLabel={label}
      style={[styles.entry, !onPress && styles.off]}
      {...renderAutomationIDs(automation[name] ?? removeSpace(label))}
    >
      <Graphic
        source={picture}
        style={styles.picture}
        {...renderAutomationIDs(automation[`${name}Picture`] ?? 'img_Bubble')}
      />
      {line(label, styles.label)}
    </Press>
  );
  return (
    <BottomModal visible onClose={handleClose} modalCustomStyle={{ minHeight: height }}>
      <View style={styles.content} {...renderAutomationIDs(automation.sheet)}>
        <OverlayTitle style={styles.heading} {...renderAutomationIDs(automation.title)}>
          {heading}
        </OverlayTitle>
        {line(given.description ?? t('HelpCenter.PopupDescription'), styles.description, automation.message)}
        <View style={styles.entries}>
          {given.handleClickOnContactUs &&
            entry(
              'contactUs',
              CommonImages.NEW_CONTACTUS_ICON,
              t('HelpCenter.btContactus'),
              given.handleClickOnContactUs,
            )}
          {entry('callUs', CommonImages.NEW_CALL_ICON, t('HelpCenter.btCallus'), given.handleClickOnCall)}
        </View>
      </View>
    </BottomModal>
  );
}

interface ContainerProps {
  contactNumber?: string;
  /** Closes the pop-up. */
  handleHelpClick: () => void;
  isFromUploadHomecare?: boolean;
  /** Prefers the number of the consultation call centre. */
  isDCSupport?: boolean;
}

/** The help pop-up, open for as long as it is there. */
export function HelpPopUpContainer({ contactNumber, handleHelpClick, ...given }: ContainerProps) {
  const { height } = useWindowDimensions();
  const number = useSupportNumber(contactNumber, given.isDCSupport);

  function openForm() {
    handleHelpClick();
    // The pop-up goes first, or the form would open under it.
    setTimeout(() => {
      navigationRef.navigate('ContactUs', { isFromUploadHomecare: given.isFromUploadHomecare });
    }, 0);
  }

  return (
    <HelpPopUpView
      height={height > 667 ? 250 : 300}
      handleClose={handleHelpClick}
      handleClickOnCall={number ? () => void openDielpad(number) : undefined}
      handleClickOnContactUs={isRoute('ContactUs') ? openForm : undefined}
    />
  );
}

interface PopupProps {
  visible?: boolean;
  onClose: () => void;
  supportNumber?: string;
  isDCSupport?: boolean;
  isFromUploadHomecare?: boolean;
}

/** The help pop-up for screens that keep a flag of their own. */
export const HelpPopup = ({ visible, onClose, supportNumber, ...given }: PopupProps) =>
  visible ? <HelpPopUpContainer contactNumber={supportNumber} handleHelpClick={onClose} {...given} /> : null;

const helpPopUpStyles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { ...sheetContent, flexGrow: 1, gap: 8 },
    heading: { ...typography.title_bold, color: text.text_heading, textAlign: 'center' },
    description: { ...typography.content_semibold, color: text.text_body, textAlign: 'center' },
    entries: {
      flexGrow: 1,
      flexDirection: 'row',
      alignItems: 'flex-end',
      justifyContent: 'center',
      gap: 48,
      marginTop: 16,
    },
    entry: { alignItems: 'center', gap: 8 },
    off: { opacity: 0.3 },
    picture: { width: 60, height: 60 },
    label: { ...typography.content_semibold, color: text.action, textAlign: 'center' },
  });
