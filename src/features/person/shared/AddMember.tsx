import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { Graphic } from '@/components/images/Graphic';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';

interface Props {
  visible: boolean;
  noMemberMessageText: string;
  noMemberMessageDescText: string;
  customDescStyle?: StyleProp<TextStyle>;
  buttonText: string;
  /** Called when the button is pressed. The parent has to hide the sheet. */
  onPressAdd: () => void;
  onClose: () => void;
  /** For pages whose automation ids differ from the usual ones. */
  automationIds?: { sheet: string; button: string };
  /** Shown below the button. */
  children?: ReactNode;
}

/** Shown instead of the list of patients if there is nobody else to choose. */
export function AddMember({ visible, buttonText, onPressAdd, onClose, ...rest }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const heading = t('SwitchProfile.SwitchProfile');
  return (
    <BottomModal
      visible={visible}
      onClose={onClose}
      height={rest.children ? 510 : 450}
      automation={rest.automationIds?.sheet}
    >
      <View style={styles.content}>
        <OverlayTitle style={styles.heading}>{heading}</OverlayTitle>
        <View style={styles.message}>
          <Graphic
            source={ProfileImages.NO_FAMILY_MEMBER}
            style={styles.picture}
            {...renderAutomationIDs('add_family_member_image')}
          />
          <Text style={styles.title} {...renderAutomationIDs('no_Member_Message_text')}>
            {rest.noMemberMessageText}
          </Text>
          <Text
            numberOfLines={2}
            style={[styles.description, rest.customDescStyle]}
            {...renderAutomationIDs('no_Member_Message')}
          >
            {rest.noMemberMessageDescText}
          </Text>
        </View>
        <SubmitButton
          titleText={buttonText}
          onPressSubmit={onPressAdd}
          automation={rest.automationIds?.button ?? removeSpace(buttonText)}
        />
        {rest.children}
      </View>
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { ...sheetContent, flexGrow: 1 },
    heading: { ...typography.title_bold, color: text.text_heading },
    message: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 8 },
    picture: { width: 160, height: 130 },
    title: { ...typography.title_bold, color: text.text_heading, textAlign: 'center' },
    description: { ...typography.subhead_regular, color: text.text_body, textAlign: 'center' },
  });
