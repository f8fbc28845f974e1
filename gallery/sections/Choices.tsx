import { useState } from 'react';
import { Text } from 'react-native';
import { CheckBoxRow } from '@/components/choices/CheckBoxRow';
import { ChoiceCard } from '@/components/choices/ChoiceCard';
import { RadioButtonCard } from '@/components/choices/RadioButtonCard';
import { RadioButtonGroupCard } from '@/components/choices/RadioButtonGroupCard';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { RadioRow } from '@/components/choices/RadioRow';
import { SegmentControl } from '@/components/choices/SegmentControl';
import { SideMenu } from '@/components/choices/SideMenu';
import { SwitchRow } from '@/components/choices/SwitchRow';
import { Tabs } from '@/components/choices/Tabs';
import { CommonImages } from '@/base/pictures/commonImages';
import { legacyTheme } from '@/base/theme/legacy';
import { Kept } from '../Kept';
import { say } from '../samples';
import { Specimen } from '../Specimen';

export default function Choices() {
  const [isOn, setIsOn] = useState(false);
  const card = {
    titleText: say('Pay at the clinic', 'الدفع في العيادة'),
    descriptionText: say(
      'By card or in cash, before you see the doctor',
      'بالبطاقة أو نقدًا قبل مقابلة الطبيب',
    ),
  };
  const consent = say(
    'I agree that my records are shared with the clinic that treats me',
    'أوافق على مشاركة سجلاتي مع العيادة التي تعالجني',
  );
  const places = [
    { value: 'clinic', label: say('At the clinic', 'في العيادة') },
    { value: 'home', label: say('At home', 'في المنزل') },
  ];
  const addressTypes = [
    { key: 'Home', label: say('Home', 'المنزل'), image: CommonImages.IC_VERIFIED },
    { key: 'Office', label: say('Office', 'المكتب') },
    { key: 'Other', label: say('Other', 'أخرى'), disabled: true },
  ];
  const records = [
    { value: 'all', label: say('All', 'الكل') },
    { value: 'prescription', label: say('Prescriptions', 'الوصفات') },
    { value: 'lab', label: say('Lab results', 'نتائج المختبر') },
    { value: 'radiology', label: say('Radiology reports', 'تقارير الأشعة') },
  ];
  const categories = [
    { id: 1, name: say('Medicines', 'الأدوية') },
    { id: 2, name: say('Mother and baby', 'الأم والطفل') },
  ];
  return (
    <>
      <Specimen name="CheckBoxRow">
        <Kept initial={false}>
          {(isOn, keep) => (
            <CheckBoxRow
              label={consent}
              isOn={isOn}
              onChange={keep}
              error={isOn ? undefined : say('Please agree to go on', 'يرجى الموافقة للمتابعة')}
            />
          )}
        </Kept>
        <Kept initial={true}>
          {(isOn, keep) => (
            <CheckBoxRow label={say('Peanuts', 'الفول السوداني')} isOn={isOn} onChange={keep} boxAtEnd />
          )}
        </Kept>
        <CheckBoxRow label={say('Shellfish', 'المحار')} isOn disabled onChange={() => {}} />
      </Specimen>
      <Specimen name="SwitchRow">
        <Kept initial={true}>
          {(isOn, keep) => (
            <SwitchRow
              label={say('Deliver my medicines', 'توصيل أدويتي')}
              description={say('After the consultation, to your home', 'بعد الاستشارة إلى منزلك')}
              isOn={isOn}
              onChange={keep}
            />
          )}
        </Kept>
        <SwitchRow
          label={say('I have no allergies', 'ليس لديّ حساسية')}
          isOn={false}
          disabled
          onChange={() => {}}
        />
      </Specimen>
      <Specimen name="SegmentControl">
        <Kept initial="Home">
          {(chosen, keep) => (
            <SegmentControl
              title={say('Type of address', 'نوع العنوان')}
              isRequired
              isEdit
              segments={addressTypes}
              value={chosen}
              onPressSegment={(_, key) => keep(key)}
            />
          )}
        </Kept>
        <SegmentControl
          isEdit
          segments={addressTypes}
          onPressSegment={() => {}}
          errorMessage={say('Please choose the type of address', 'يرجى اختيار نوع العنوان')}
        />
        <SegmentControl isEdit segments={addressTypes} value="Office" disabled onPressSegment={() => {}} />
      </Specimen>
      <Specimen name="Tabs">
        {[places, records].map((tabs, index) => (
          <Kept key={index} initial={tabs[0]!.value}>
            {(chosen, keep) => (
              <Tabs label={say('What to show', 'ما يُعرض')} tabs={tabs} chosen={chosen} onChoose={keep} />
            )}
          </Kept>
        ))}
      </Specimen>
      <Specimen name="SideMenu">
        <Kept initial={categories[0]!}>
          {(chosen, keep) => <SideMenu entries={categories} chosen={chosen} onChoose={keep} />}
        </Kept>
      </Specimen>
      <Specimen name="ChoiceCard">
        <Kept initial="home">
          {(chosen, keep) => (
            <RadioGroup accessibilityLabel={say('Where?', 'أين؟')} style={{ gap: 12 }}>
              {places.map(({ value, label }) => (
                <ChoiceCard key={value} isChosen={value === chosen} onChoose={() => keep(value)}>
                  <Text>{label}</Text>
                </ChoiceCard>
              ))}
            </RadioGroup>
          )}
        </Kept>
      </Specimen>
      <Specimen name="RadioRow">
        <Kept initial="clinic">
          {(chosen, keep) => (
            <RadioGroup accessibilityLabel={say('Where?', 'أين؟')}>
              {places.map(({ value, label }) => (
                <RadioRow key={value} label={label} isOn={value === chosen} onChange={() => keep(value)} />
              ))}
            </RadioGroup>
          )}
        </Kept>
      </Specimen>
      <Specimen name="RadioButtonCard">
        <RadioButtonCard
          {...card}
          theme={legacyTheme}
          selected={isOn}
          onSelect={() => setIsOn(!isOn)}
          icon={CommonImages.INFO_RED}
        />
      </Specimen>
      <Specimen name="RadioButtonCard selected">
        <RadioButtonCard {...card} selected />
      </Specimen>
      <Specimen name="RadioButtonCard disabled">
        <RadioButtonCard {...card} disabled />
        <RadioButtonCard {...card} disabled theme={legacyTheme} />
      </Specimen>
      <Specimen name="RadioButtonGroupCard">
        <RadioButtonGroupCard displayTextInput />
      </Specimen>
      <Specimen name="RadioButtonGroupCard with a reason">
        <RadioButtonGroupCard displayTextInput initVal="Yes" initReason={say('Penicillin', 'البنسلين')} />
      </Specimen>
      <Specimen name="RadioGroup">
        <Kept initial={0}>
          {(chosen, keep) => (
            <RadioGroup accessibilityLabel={say('Doctor', 'الطبيب')}>
              {[say('Woman', 'طبيبة'), say('Man', 'طبيب'), say('Either', 'لا فرق')].map((titleText, index) => (
                <RadioButtonCard
                  key={titleText}
                  theme={legacyTheme}
                  titleText={titleText}
                  selected={index === chosen}
                  onSelect={() => keep(index)}
                />
              ))}
            </RadioGroup>
          )}
        </Kept>
      </Specimen>
    </>
  );
}
