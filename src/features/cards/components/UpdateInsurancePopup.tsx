import { StyleSheet, Text, View } from 'react-native';
import { InsuranceImages } from '@/base/pictures/insuranceImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { Graphic } from '@/components/images/Graphic';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';

const { UPDATE_INSURANCE, UPDATE_INSURANCE_POPUP } = ZekoAutomationIds.ZEKO_MYINSURANCE;

interface Props {
  isvisible: boolean;
  onPressSubmit: () => void;
  onPressSkip: () => void;
  onClose: () => void;
}

/** Offers to check an expired insurance again. */
export function UpdateInsurancePopup({ isvisible, onPressSubmit, onPressSkip, onClose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const description = t('MyInsurance.updateInsuranceDesc');
  return (
    <BottomModal visible={isvisible} onClose={onClose}>
      <View style={styles.content} {...renderAutomationIDs(UPDATE_INSURANCE_POPUP)}>
        <OverlayTitle style={styles.title}>{t('MyInsurance.updateInsuranceTitle')}</OverlayTitle>
        <View style={styles.line}>
          <Text style={styles.description} {...renderAutomationIDs(removeSpace(description))}>
            {description}
          </Text>
          <Graphic
            source={InsuranceImages.NO_INSURANCE_FOUND_PENDING}
            style={styles.picture}
            {...renderAutomationIDs(UPDATE_INSURANCE)}
          />
        </View>
        <ThemedSubmitButton title={t('MyInsurance.btnProceed')} onPress={onPressSubmit} />
        <ThemedTransparentButton title={t('MyInsurance.btnCancel')} onPress={onPressSkip} />
      </View>
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
    line: { flexDirection: 'row', alignItems: 'center', gap: 16 },
    description: { ...typography.subhead_regular, flex: 1, color: text.text_body },
    picture: { width: 92, height: 92 },
  });
