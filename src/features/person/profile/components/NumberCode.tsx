import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { OTPInput } from '@/components/codeEntry/OTPInput';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { HelpPopup } from '@/components/headers/HelpPopup';
import { Screen } from '@/components/screen/Screen';
import { masked } from '../logic/refusals';
import { useNumberCode, type NumberToConfirm } from '../logic/useNumberCode';

interface Props extends NumberToConfirm {
  title?: string;
  /** The number is the person's own, so all of it is shown. */
  isWhole?: boolean;
}

/** The screen on which a mobile number is confirmed. */
export function NumberCode({ title, isWhole = false, ...number }: Props) {
  const t = useText();
  const theme = useCustomTheme();
  const { goBack } = useNavigation();
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  const code = useNumberCode(number);
  const openHelp = () => setIsHelpOpen(true);
  return (
    <Screen
      header={
        <HeaderWithIcons
          theme={theme}
          headerTitle={title}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBack}
          rightImage1={CommonImages.NEW_HELP_ICON}
          rightImage1OnClick={openHelp}
          rightText={t('OtpInput.Help')}
          rightTextOnClick={openHelp}
        />
      }
    >
      <OTPInput
        theme={theme}
        subject={t(isWhole ? 'OtpInput.WeHaveSendCode' : 'OtpInput.OtpSubject')}
        mobileNumber={isWhole ? number.phoneNumber : masked(number.phoneNumber)}
        onChangeText={text => void code.verifyUserOtp(text)}
        reSendOTP={() => void code.requestSentOtp()}
        showErrorMessage={code.showErrorMessage}
        primaryButton={
          code.isLeft
            ? {
                title: t('Screen.retry'),
                disabled: code.submission.isActing,
                onPress: () => void code.submission.run(),
              }
            : undefined
        }
      />
      <HelpPopup visible={isHelpOpen} onClose={() => setIsHelpOpen(false)} />
    </Screen>
  );
}
