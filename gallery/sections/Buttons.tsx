/*
 * Lays out the button components in their various states, one Example for each kind or situation.
 * The themed submit buttons come from the theme's own table of types, so that part grows with the
 * table, while the other examples are written out by hand. Texts go through sampleText with an
 * English and an Arabic wording. Apart from the progress button, which keeps a percentage of its
 * own, a press here changes nothing on the page.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useCustomTheme } from '@/base/theme/orbisk';
import { submitButtonTypes, type ButtonType } from '@/base/theme/submitButtons';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { AmbulanceLink } from '@/components/buttons/AmbulanceLink';
import CommonButton from '@/components/buttons/CommonButton';
import { NormalButton } from '@/components/buttons/NormalButton';
import { ProgressCircularButton } from '@/components/buttons/ProgressCircularButton';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { TextLink } from '@/components/buttons/TextLink';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { TransparentButton } from '@/components/buttons/TransparentButton';
import { Example } from '../Example';
import { sampleText } from '../samples';

const noop = () => {};

/**
 * Keeps its percentage in a component of its own, so a press renders only this button again and
 * not the whole page. The page puts it in a row, where a child takes its own width instead of
 * being stretched across.
 */
function Progress() {
  const { surface } = useTokenizedTheme();
  // Starts partly filled, so the ring can be seen before the first press. The limit is tested
  // before 35 is added, which gives 30, 65, 100, 0, 35, 70, 105 and then 0 again. The updater
  // works from the previous value, so quick presses each count even when no render comes between
  // them.
  const [percentage, setPercentage] = useState(30);
  return (
    <ProgressCircularButton
      size={72}
      percentage={percentage}
      fillColor={surface.surface_primary}
      innerViewColor={surface.surface_primary_light}
      innerComponent={<Text>{percentage}%</Text>}
      scrollTo={() => setPercentage(previous => (previous >= 100 ? 0 : previous + 35))}
    />
  );
}

export default function Buttons() {
  const theme = useCustomTheme();
  const title = sampleText('Book appointment', 'احجز موعدًا');
  // Long enough to show how a label wraps or shrinks. It is used for a ThemedSubmitButton without
  // a type, and again for SubmitButton next to a short title.
  const longTitle = sampleText(
    'Confirm the appointment, pay now and send me the receipt',
    'تأكيد الموعد والدفع الآن وإرسال الإيصال إلى بريدي الإلكتروني',
  );
  // Object.entries gives name and type pairs, and the name serves as both the React key and the
  // heading. A type added to submitButtonTypes therefore appears here without a change to this
  // page.
  const types = Object.entries(submitButtonTypes(theme)) as [string, ButtonType][];
  // Each type is drawn four times: normal, held, disabled and busy. A held button can't be shown
  // without a finger on it, so the second copy puts the pressed look in the place of the default
  // one and keeps the rest of the type.
  return (
    <>
      {types.map(([name, type]) => (
        <Example key={name} name={`ThemedSubmitButton ${name}`}>
          <ThemedSubmitButton type={type} title={title} icon={CommonImages.IC_SEARCH} />
          <ThemedSubmitButton type={{ ...type, default: type.pressed }} title={sampleText('Held', 'مضغوط')} />
          <ThemedSubmitButton type={type} title={sampleText('Disabled', 'غير متاح')} disabled />
          <ThemedSubmitButton type={type} title={title} isBusy />
        </Example>
      ))}
      <Example name="ThemedSubmitButton long text">
        <ThemedSubmitButton title={longTitle} />
      </Example>
      <Example name="ThemedTransparentButton">
        <ThemedTransparentButton title={sampleText('Use another location', 'استخدم موقعًا آخر')} />
        <ThemedTransparentButton
          title={sampleText('Change', 'تغيير')}
          leftIcon={CommonImages.IC_SEARCH}
          rightIcon={CommonImages.ICON_SHARE}
        />
        <ThemedTransparentButton title={sampleText('Disabled', 'غير متاح')} disabled />
      </Example>
      <Example name="TextLink">
        <Text>
          {sampleText('Questions?', 'لديك أسئلة؟')}{' '}
          <TextLink onPress={noop}>{sampleText('Call us', 'اتصل بنا')}</TextLink>
        </Text>
      </Example>
      <Example name="AmbulanceLink">
        <AmbulanceLink />
      </Example>
      <Example name="TransparentButton">
        <TransparentButton text={sampleText('Show more', 'عرض المزيد')} icon={CommonImages.ARROW_DOWN_GREY} />
        <TransparentButton text={sampleText('Disabled', 'غير متاح')} isDisabled notRequiredHorizontalSpace />
      </Example>
      <Example name="NormalButton">
        <NormalButton title={sampleText('Save', 'حفظ')} />
        <NormalButton
          title={sampleText('Without a fill', 'بلا لون')}
          disableBackgroundColor
          titleStyle={{ color: theme.colors.primaryColors._700 }}
        />
      </Example>
      <Example name="ProgressCircularButton">
        <View style={{ flexDirection: 'row' }}>
          <Progress />
        </View>
      </Example>
      <Example name="CommonButton">
        <CommonButton titleText={sampleText('Continue', 'متابعة')} onPressSubmit={noop} activeOpacity={0.9} />
      </Example>
      <Example name="SubmitButton">
        <SubmitButton titleText={sampleText('Continue', 'متابعة')} onPressSubmit={noop} activeOpacity={0.9} />
        <SubmitButton titleText={longTitle} onPressSubmit={noop} activeOpacity={0.9} />
      </Example>
    </>
  );
}
