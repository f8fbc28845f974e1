import { useState } from 'react';
import { Text, View } from 'react-native';
import { AmbulanceLink } from '@/components/buttons/AmbulanceLink';
import CommonButton from '@/components/buttons/CommonButton';
import { NormalButton } from '@/components/buttons/NormalButton';
import { ProgressCircularButton } from '@/components/buttons/ProgressCircularButton';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { TextLink } from '@/components/buttons/TextLink';
import { TransparentButton } from '@/components/buttons/TransparentButton';
import { CommonImages } from '@/base/pictures/commonImages';
import { useCustomTheme } from '@/base/theme/orbisk';
import { submitButtonTypes, type ButtonType } from '@/base/theme/submitButtons';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { say } from '../samples';
import { Specimen } from '../Specimen';

const nothing = () => {};

function Progress() {
  const { surface } = useTokenizedTheme();
  const [percentage, setPercentage] = useState(30);
  return (
    <ProgressCircularButton
      size={72}
      percentage={percentage}
      fillColor={surface.surface_primary}
      innerViewColor={surface.surface_primary_light}
      innerComponent={<Text>{percentage}%</Text>}
      scrollTo={() => setPercentage(now => (now >= 100 ? 0 : now + 35))}
    />
  );
}

export default function Buttons() {
  const theme = useCustomTheme();
  const title = say('Book appointment', 'احجز موعدًا');
  const long = say(
    'Confirm the appointment, pay now and send me the receipt',
    'تأكيد الموعد والدفع الآن وإرسال الإيصال إلى بريدي الإلكتروني',
  );
  const types = Object.entries(submitButtonTypes(theme)) as [string, ButtonType][];
  return (
    <>
      {types.map(([name, type]) => (
        <Specimen key={name} name={`ThemedSubmitButton ${name}`}>
          <ThemedSubmitButton type={type} title={title} icon={CommonImages.IC_SEARCH} />
          <ThemedSubmitButton type={{ ...type, default: type.pressed }} title={say('Held', 'مضغوط')} />
          <ThemedSubmitButton type={type} title={say('Disabled', 'غير متاح')} disabled />
          <ThemedSubmitButton type={type} title={title} isBusy />
        </Specimen>
      ))}
      <Specimen name="ThemedSubmitButton long text">
        <ThemedSubmitButton title={long} />
      </Specimen>
      <Specimen name="ThemedTransparentButton">
        <ThemedTransparentButton title={say('Use another location', 'استخدم موقعًا آخر')} />
        <ThemedTransparentButton
          title={say('Change', 'تغيير')}
          leftIcon={CommonImages.IC_SEARCH}
          rightIcon={CommonImages.ICON_SHARE}
        />
        <ThemedTransparentButton title={say('Disabled', 'غير متاح')} disabled />
      </Specimen>
      <Specimen name="TextLink">
        <Text>
          {say('Questions?', 'لديك أسئلة؟')}{' '}
          <TextLink onPress={nothing}>{say('Call us', 'اتصل بنا')}</TextLink>
        </Text>
      </Specimen>
      <Specimen name="AmbulanceLink">
        <AmbulanceLink />
      </Specimen>
      <Specimen name="TransparentButton">
        <TransparentButton text={say('Show more', 'عرض المزيد')} icon={CommonImages.ARROW_DOWN_GREY} />
        <TransparentButton text={say('Disabled', 'غير متاح')} isDisabled notRequiredHorizontalSpace />
      </Specimen>
      <Specimen name="NormalButton">
        <NormalButton title={say('Save', 'حفظ')} />
        <NormalButton
          title={say('Without a fill', 'بلا لون')}
          disableBackgroundColor
          titleStyle={{ color: theme.colors.primaryColors._700 }}
        />
      </Specimen>
      <Specimen name="ProgressCircularButton">
        <View style={{ flexDirection: 'row' }}>
          <Progress />
        </View>
      </Specimen>
      <Specimen name="CommonButton">
        <CommonButton titleText={say('Continue', 'متابعة')} onPressSubmit={nothing} activeOpacity={0.9} />
      </Specimen>
      <Specimen name="SubmitButton">
        <SubmitButton titleText={say('Continue', 'متابعة')} onPressSubmit={nothing} activeOpacity={0.9} />
        <SubmitButton titleText={long} onPressSubmit={nothing} activeOpacity={0.9} />
      </Specimen>
    </>
  );
}
