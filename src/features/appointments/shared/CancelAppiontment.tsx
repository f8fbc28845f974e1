import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TRUE } from '@/base/constants/app';
import { useKept } from '@/base/navigation/useKept';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Press } from '@/components/buttons/Press';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { OverlayScroll, OverlayTitle } from '@/components/dialogs/Overlay';
import { TitleTextBox } from '@/components/fields/TitleTextBox';
import { Graphic } from '@/components/images/Graphic';
import { CommonImages } from '@/base/pictures/commonImages';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { reasonCancelAppointment, type Reason } from '../data/appointments';

interface Props {
  visible: boolean;
  onClose: () => void;
  /** Gets the reason. What somebody has typed can hold anything, and is for the hospital alone. */
  cancelUserAppointment: (reason: string, isTyped: boolean) => void;
  isCancelling?: boolean;
  /** In place of those for a visit to a doctor. */
  reasons?: readonly string[];
  /** What that means for the money. */
  children?: ReactNode;
}

const readReasons = async () => {
  const { data = [] } = await ask(reasonCancelAppointment, { showLoader: false });
  return data.filter(({ active }) => active === TRUE);
};

/** Asks why somebody cancels, before they do. */
export function CancelAppiontment({
  visible,
  onClose,
  cancelUserAppointment,
  isCancelling,
  ...given
}: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const others: Reason = { description: t('CancelAppointment.others') };
  const { data: known, isLoading } = useRead(visible && !given.reasons ? {} : null, readReasons);
  const offered = given.reasons?.map((description): Reason => ({ description })) ?? known ?? [];
  const reasons = isLoading ? [] : [...offered, others];
  const [chosen, setChosen] = useKept<string>('reason');
  const [words, setWords] = useKept('reason in words', '');
  const isOther = chosen === others.description;
  return (
    <BottomModal
      visible={visible}
      onClose={onClose}
      displayCloseButton
      scrolls={false}
      isKeyboardAvoidingShown
    >
      <View style={styles.sheet}>
        <OverlayTitle style={styles.title}>{t('CancellationRequest.pickerTitle')}</OverlayTitle>
        <Text style={styles.subText}>{t('CancellationRequest.subText')}</Text>
        {given.children}
        <OverlayScroll>
          <RadioGroup accessibilityLabel={t('CancellationRequest.pickerTitle')}>
            {reasons.map(({ value, description }) => (
              <Press
                key={description}
                accessibilityRole="radio"
                aria-checked={chosen === description}
                onPress={() => setChosen(description)}
                heldOpacity={0.6}
                style={styles.reason}
              >
                <Graphic
                  source={chosen === description ? CommonImages.RADIO_SELECT : CommonImages.RADIO_UNSELECT}
                  style={styles.mark}
                />
                <Text style={styles.reasonText}>{value ?? description}</Text>
              </Press>
            ))}
          </RadioGroup>
          {isOther && (
            <SensitiveView>
              <TitleTextBox
                placeholderText={t('CancelAppointment.inputPlaceholder')}
                textValue={words}
                onChangeText={setWords}
              />
            </SensitiveView>
          )}
        </OverlayScroll>
        <ThemedSubmitButton
          title={t('CancelAppointment.cancelBtnTxt')}
          disabled={!chosen}
          isBusy={isCancelling}
          onPress={() =>
            cancelUserAppointment((isOther && words.trim()) || chosen!, isOther && !!words.trim())
          }
        />
      </View>
    </BottomModal>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    sheet: { ...sheetContent, flexShrink: 1 },
    title: { ...typography.title_bold, color: text.text_heading },
    subText: { ...typography.content_regular, color: text.text_body },
    reason: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      minHeight: 52,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    mark: { width: 22, height: 22 },
    reasonText: { ...typography.subhead_regular, flex: 1, color: text.text_heading },
  });
