/*
 * Draws the dialog that is described by `dialogData` in the store. The component keeps no state of
 * its own: `openDialog` fills the data, and each way out dispatches `closeDialog`, after which the
 * new `isVisible` hides the window. The two buttons also call the handler that came with the data,
 * while the close icon and a press outside only close.
 */
import { StyleSheet, Text, View } from 'react-native';
import { TRUE } from '@/base/constants/app';
import { CommonImages } from '@/base/pictures/commonImages';
import { closeDialog, type CommonUI } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { withPreventDoubleClick } from '@/components/buttons/withPreventDoubleClick';
import { DialogModal } from '@/components/dialogs/DialogModal';
import { Graphic } from '@/components/images/Graphic';

/**
 * Created once, outside of the component. A wrapper made during a render would be a new component
 * type each time, and React would mount the buttons again.
 */
const SinglePress = withPreventDoubleClick(Press);

const close = () => store.dispatch(closeDialog());

/** Closes the dialog before it calls the handler, which may fail, or open the next dialog. */
const closeThen = (handler?: () => void) => () => {
  // If the order were reversed, a handler that throws would leave the dialog open, and a dialog
  // opened by the handler would be closed at once.
  close();
  handler?.();
};

/** A question or a notice over the screen. `openDialog` sets its texts and buttons. */
export function ModalDialog({ ui: { isVisible, dialogData: dialog } }: { ui: CommonUI }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // The close icon belongs to the title row, so `showCloseBtn` has no effect on a dialog without a
  // title. The message is always drawn.
  const content = (
    <>
      {!!dialog.title && (
        <>
          <View style={styles.titleRow}>
            <Text accessibilityRole="header" style={[styles.title, dialog.customTitleStyle]}>
              {dialog.title}
            </Text>
            {dialog.showCloseBtn === true && (
              <SinglePress onPress={close} accessibilityLabel={t('Header.close')}>
                <Graphic source={CommonImages.CLOSE} style={styles.closeIcon} />
              </SinglePress>
            )}
          </View>
          <View style={[styles.divider, dialog.cutomDialogDividerTitleStyle]} />
        </>
      )}
      <Text style={[styles.message, dialog.customeMessageStyle]}>{dialog.message}</Text>
    </>
  );
  // The reject button is there only if it has a text. Without it, the accept button fills the
  // whole row, because its style has `flex: 1`.
  const buttons = (
    <>
      <View style={[styles.divider, dialog.customDialogDividerStyle]} />
      <View style={[styles.buttons, dialog.cutomDialogButtonViewStyle]}>
        {!!dialog.rejectBtnText && (
          <SinglePress
            pressedOpacity={0.6}
            onPress={closeThen(dialog.onRejectClick)}
            style={[styles.button, styles.reject, dialog.customButtonStyle]}
          >
            <Text style={[styles.rejectLabel, dialog.rejectButtonTextStyle]}>{dialog.rejectBtnText}</Text>
          </SinglePress>
        )}
        <SinglePress pressedOpacity={0.6} onPress={closeThen(dialog.onAcceptClick)} style={styles.button}>
          <Text style={[styles.acceptLabel, dialog.acceptButtonTextStyle]}>{dialog.acceptBtnText}</Text>
        </SinglePress>
      </View>
    </>
  );
  // `isVisible` holds a text, and 'false' would count as true in a plain check, hence the
  // comparison with `TRUE`. A press outside closes the dialog unless `dissmissOnOverlay` is
  // exactly false, so leaving it out allows it. Without a title, the message becomes the name.
  return (
    <DialogModal
      isVisible={isVisible === TRUE}
      showTitleView={false}
      dissmissOnOverlay={dialog.dissmissOnOverlay !== false}
      onCloseClick={close}
      name={dialog.title || dialog.message}
      childrean={content}
      footer={buttons}
    />
  );
}

function Styles({ border, colors, text, typography }: TokenizedTheme) {
  // Only the colour. `reject` adds the width at its end side, so the line stays between the two
  // buttons in right-to-left languages too.
  const line = { borderColor: border.border_default };
  const label = { ...typography.subhead_bold, textAlign: 'center' } as const;
  return StyleSheet.create({
    titleRow: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      paddingHorizontal: 20,
      paddingVertical: 16,
    },
    title: { ...typography.headline_bold, flex: 1, color: text.text_heading, textAlign: 'center' },
    closeIcon: { width: 20, height: 20, tintColor: colors.neutral_400 },
    divider: { height: 1, backgroundColor: border.border_default },
    message: {
      ...typography.subhead_regular,
      paddingHorizontal: 20,
      paddingVertical: 24,
      color: text.text_heading,
      textAlign: 'center',
    },
    buttons: { flexDirection: 'row' },
    button: { flex: 1, minHeight: 52, alignItems: 'center', justifyContent: 'center', padding: 8 },
    reject: { borderEndWidth: 1, ...line },
    rejectLabel: { ...label, color: text.text_body },
    acceptLabel: { ...label, color: text.action },
  });
}
