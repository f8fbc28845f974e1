/*
 * Shows the code input, the placeholder for an uploaded picture and SVG images loaded from a URI.
 * The two code inputs share one piece of state, and the pictures are fixed samples that need none.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { OTPInput } from '@/common/components/codeEntry/OTPInput';
import { ImagePlaceholder } from '@/common/components/images/ImagePlaceholder';
import { CustomSvgUri } from '@/common/components/images/CustomSvgUri';
import { ProfileImages } from '@/common/pictures/profileImages';
import { useText } from '@/common/texts/text';
import { useCustomTheme } from '@/common/theme/orbisk';
import { photo, say, vector } from '../samples';
import { Specimen } from '../Specimen';

export default function Codes() {
  const t = useText();
  const theme = useCustomTheme();
  const [code, setCode] = useState('');
  // Typing in either input replaces the code, and the button of the second one follows it:
  // disabled at 5 characters, enabled at 6. Asking for a new code does nothing here.
  const shared = { theme, mobileNumber: '+971 50-123-4567', onChangeText: setCode, reSendOTP: () => {} };
  // The same empty box is shown twice, and the second copy adds a picture and the delete control,
  // so the two states can be compared side by side.
  const box = {
    placeholderImg: ProfileImages.IC_UPLOAD,
    placeholderTxt: say('Front of the ID', 'الوجه الأمامي للهوية'),
  };
  return (
    <>
      <Specimen name="OTPInput">
        <OTPInput {...shared} subject={t('OtpInput.WeHaveSendCode')} />
      </Specimen>
      <Specimen name="OTPInput error, every part">
        <OTPInput
          {...shared}
          subject={t('OtpInput.OtpSubject')}
          retryOTPRemainingSeconds={0}
          showErrorMessage
          showMobileNotAccessible
          primaryButton={{ title: say('Continue', 'متابعة'), disabled: code.length < 6 }}
        />
      </Specimen>
      <Specimen name="ImagePlaceholder">
        <View style={{ flexDirection: 'row', gap: 16 }}>
          <ImagePlaceholder {...box} />
          <ImagePlaceholder {...box} image={photo} showDelete />
        </View>
      </Specimen>
      <Specimen name="CustomSvgUri">
        <CustomSvgUri uri={vector} width={78} height={78} />
        <CustomSvgUri uri={vector} width="100%" height={60} preserveAspectRatio="xMidYMid slice" />
      </Specimen>
    </>
  );
}
