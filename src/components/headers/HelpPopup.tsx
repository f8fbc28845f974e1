import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { openDielpad } from '@/base/helpers/linksOpen';
import { isRoute, navigationRef } from '@/base/navigation/ref';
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
  /** Why help is offered. The default is a general title. */
  title?: string;
  description?: string;
  /** Without this callback there is no "Contact us" entry. */
  handleClickOnContactUs?: () => void;
  /** Without this callback the call entry is disabled. */
  handleClickOnCall?: () => void;
  handleClose: () => void;
  /** Automation ids. By default most of them are made of the texts. */
  automation?: Partial<Record<'sheet' | 'title' | 'message' | Entry | `${Entry}Picture`, string>>;
}

type Entry = 'contactUs' | 'callUs';

/** Two ways to reach the support: a message and a call. */
export function HelpPopUpView({ height, handleClose, automation = {}, ...rest }: ViewProps) {
  const t = useText();
  const styles = helpPopUpStyles(useTokenizedTheme());
  const heading = rest.title ?? t('HelpCenter.PopupHeader');
  const renderText = (text: string, style: object, id = removeSpace(text)) => (
    <Text style={style} {...renderAutomationIDs(id)}>
      {text}
    </Text>
  );
  const renderEntry = (name: Entry, picture: Picture, label: string, onPress?: () => void) => (
    <Press
      onPress={onPress}
      disabled={!onPress}
      pressedOpacity={0.6}
      accessibilityLabel={label}
      style={[styles.entry, !onPress && styles.off]}
      {...renderAutomationIDs(automation[name] ?? removeSpace(label))}
    >
      <Graphic
        source={picture}
        style={styles.picture}
        {...renderAutomationIDs(automation[`${name}Picture`] ?? 'img_Bubble')}
      />
      {renderText(label, styles.label)}
    </Press>
  );
  return (
    <BottomModal visible onClose={handleClose} modalCustomStyle={{ minHeight: height }}>
      <View style={styles.content} {...renderAutomationIDs(automation.sheet)}>
        <OverlayTitle style={styles.heading} {...renderAutomationIDs(automation.title)}>
          {heading}
        </OverlayTitle>
        {renderText(
          rest.description ?? t('HelpCenter.PopupDescription'),
          styles.description,
          automation.message,
        )}
        <View style={styles.entries}>
          {rest.handleClickOnContactUs &&
            renderEntry(
              'contactUs',
              CommonImages.NEW_CONTACTUS_ICON,
              t('HelpCenter.btContactus'),
              rest.handleClickOnContactUs,
            )}
          {renderEntry(
            'callUs',
            CommonImages.NEW_CALL_ICON,
            t('HelpCenter.btCallus'),
            rest.handleClickOnCall,
          )}
        </View>
      </View>
    </BottomModal>
  );
}

interface ContainerProps {
  contactNumber?: string;
  /** Closes the popup. */
  handleHelpClick: () => void;
  isFromUploadHomecare?: boolean;
  /** Prefers the number of the consultation call centre. */
  isDCSupport?: boolean;
}

/** The help popup. It is open while it is mounted. */
export function HelpPopUpContainer({ contactNumber, handleHelpClick, ...rest }: ContainerProps) {
  const { height } = useWindowDimensions();
  const number = useSupportNumber(contactNumber, rest.isDCSupport);

  function openForm() {
    handleHelpClick();
    // Close the popup first: the form would open under it.
    setTimeout(() => {
      navigationRef.navigate('ContactUs', { isFromUploadHomecare: rest.isFromUploadHomecare });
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

/** The help popup for screens that store its visibility themselves. */
export const HelpPopup = ({ visible, onClose, supportNumber, ...rest }: PopupProps) =>
  visible ? <HelpPopUpContainer contactNumber={supportNumber} handleHelpClick={onClose} {...rest} /> : null;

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
