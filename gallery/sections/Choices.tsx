/*
 * Shows the controls for choosing and switching: checkboxes, switches, segments, tabs, menus and
 * radio buttons. The lists of options are built while the page renders and are shared where
 * several controls can show the same choice. Examples that respond to a press get a value and a
 * setter from WithState, apart from one RadioButtonCard, which uses the page's own state. Examples
 * of a fixed look, such as the disabled ones, have callbacks that do nothing or none at all.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { legacyTheme } from '@/base/theme/legacy';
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
import { Example } from '../Example';
import { sampleText } from '../samples';
import { WithState } from '../WithState';

export default function Choices() {
  // Belongs to the first RadioButtonCard alone. The render functions for CheckBoxRow and SwitchRow
  // name their own parameter isOn too, and inside them that one hides this state. Changing it
  // renders the whole page again.
  const [isOn, setIsOn] = useState(false);
  // Spread into the four single RadioButtonCards, so they differ only in theme, selection and
  // disabled state. The disabled card comes both with legacyTheme and without a theme, to compare
  // the two.
  const card = {
    titleText: sampleText('Pay at the clinic', 'الدفع في العيادة'),
    descriptionText: sampleText(
      'By card or in cash, before you see the doctor',
      'بالبطاقة أو نقدًا قبل مقابلة الطبيب',
    ),
  };
  // A long label, to show how the row deals with several lines. Its example starts unticked and
  // passes the error only while it is off, so ticking the box takes the message away and unticking
  // brings it back.
  const consent = sampleText(
    'I agree that my records are shared with the clinic that treats me',
    'أوافق على مشاركة سجلاتي مع العيادة التي تعالجني',
  );
  // Used by three examples: Tabs, ChoiceCard and RadioRow. They remember the value, such as
  // 'home', and never the label, so the selection works the same in both languages. An initial
  // value must match one of these exactly, or nothing starts out selected.
  const places = [
    { value: 'clinic', label: sampleText('At the clinic', 'في العيادة') },
    { value: 'home', label: sampleText('At home', 'في المنزل') },
  ];
  // Three segments for three cases: one with a picture, one without and one disabled.
  // SegmentControl hands back the key as the second argument of onPressSegment, and that key is
  // what the example stores, so value must be 'Home' or 'Office' and not a translated label. The
  // second control passes no value and shows an error, and the third is disabled as a whole with
  // Office chosen.
  const addressTypes = [
    { key: 'Home', label: sampleText('Home', 'المنزل'), image: CommonImages.IC_VERIFIED },
    { key: 'Office', label: sampleText('Office', 'المكتب') },
    { key: 'Other', label: sampleText('Other', 'أخرى'), disabled: true },
  ];
  // Four tabs with longer labels, shown after the two short ones of places to see a fuller bar.
  // Each set starts at its own first value, so putting another entry first changes what is
  // selected at the start.
  const records = [
    { value: 'all', label: sampleText('All', 'الكل') },
    { value: 'prescription', label: sampleText('Prescriptions', 'الوصفات') },
    { value: 'lab', label: sampleText('Lab results', 'نتائج المختبر') },
    { value: 'radiology', label: sampleText('Radiology reports', 'تقارير الأشعة') },
  ];
  // SideMenu takes and returns the whole entry, not its id, so the stored value is an object. The
  // list is built anew on each render, which gives new objects with the same ids 1 and 2. Keep the
  // ids fixed and distinct, as they are what stays equal between renders.
  const categories = [
    { id: 1, name: sampleText('Medicines', 'الأدوية') },
    { id: 2, name: sampleText('Mother and baby', 'الأم والطفل') },
  ];
  // Single choices sit in a RadioGroup whose options set their own value, so pressing the selected
  // one again changes nothing. The first RadioButtonCard stands alone and flips instead, so a
  // second press clears it. The last group stores a position from 0 to 2 and uses the title as
  // key, which requires three different titles. The RadioButtonGroupCard examples keep no state
  // here: one starts empty and the other starts from initVal and initReason.
  return (
    <>
      <Example name="CheckBoxRow">
        <WithState initial={false}>
          {(isOn, setValue) => (
            <CheckBoxRow
              label={consent}
              isOn={isOn}
              onChange={setValue}
              error={isOn ? undefined : sampleText('Please agree to go on', 'يرجى الموافقة للمتابعة')}
            />
          )}
        </WithState>
        <WithState initial={true}>
          {(isOn, setValue) => (
            <CheckBoxRow
              label={sampleText('Peanuts', 'الفول السوداني')}
              isOn={isOn}
              onChange={setValue}
              boxAtEnd
            />
          )}
        </WithState>
        <CheckBoxRow label={sampleText('Shellfish', 'المحار')} isOn disabled onChange={() => {}} />
      </Example>
      <Example name="SwitchRow">
        <WithState initial={true}>
          {(isOn, setValue) => (
            <SwitchRow
              label={sampleText('Deliver my medicines', 'توصيل أدويتي')}
              description={sampleText('After the consultation, to your home', 'بعد الاستشارة إلى منزلك')}
              isOn={isOn}
              onChange={setValue}
            />
          )}
        </WithState>
        <SwitchRow
          label={sampleText('I have no allergies', 'ليس لديّ حساسية')}
          isOn={false}
          disabled
          onChange={() => {}}
        />
      </Example>
      <Example name="SegmentControl">
        <WithState initial="Home">
          {(selected, setValue) => (
            <SegmentControl
              title={sampleText('Type of address', 'نوع العنوان')}
              isRequired
              isEdit
              segments={addressTypes}
              value={selected}
              onPressSegment={(_, key) => setValue(key)}
            />
          )}
        </WithState>
        <SegmentControl
          isEdit
          segments={addressTypes}
          onPressSegment={() => {}}
          errorMessage={sampleText('Please choose the type of address', 'يرجى اختيار نوع العنوان')}
        />
        <SegmentControl isEdit segments={addressTypes} value="Office" disabled onPressSegment={() => {}} />
      </Example>
      <Example name="Tabs">
        {[places, records].map((tabs, index) => (
          <WithState key={index} initial={tabs[0]!.value}>
            {(selected, setValue) => (
              <Tabs
                label={sampleText('What to show', 'ما يُعرض')}
                tabs={tabs}
                selectedValue={selected}
                onSelect={setValue}
              />
            )}
          </WithState>
        ))}
      </Example>
      <Example name="SideMenu">
        <WithState initial={categories[0]!}>
          {(selected, setValue) => (
            <SideMenu entries={categories} selectedEntry={selected} onSelect={setValue} />
          )}
        </WithState>
      </Example>
      <Example name="ChoiceCard">
        <WithState initial="home">
          {(selected, setValue) => (
            <RadioGroup accessibilityLabel={sampleText('Where?', 'أين؟')} style={{ gap: 12 }}>
              {places.map(({ value, label }) => (
                <ChoiceCard key={value} isSelected={value === selected} onSelect={() => setValue(value)}>
                  <Text>{label}</Text>
                </ChoiceCard>
              ))}
            </RadioGroup>
          )}
        </WithState>
      </Example>
      <Example name="RadioRow">
        <WithState initial="clinic">
          {(selected, setValue) => (
            <RadioGroup accessibilityLabel={sampleText('Where?', 'أين؟')}>
              {places.map(({ value, label }) => (
                <RadioRow
                  key={value}
                  label={label}
                  isOn={value === selected}
                  onChange={() => setValue(value)}
                />
              ))}
            </RadioGroup>
          )}
        </WithState>
      </Example>
      <Example name="RadioButtonCard">
        <RadioButtonCard
          {...card}
          theme={legacyTheme}
          selected={isOn}
          onSelect={() => setIsOn(!isOn)}
          icon={CommonImages.INFO_RED}
        />
      </Example>
      <Example name="RadioButtonCard selected">
        <RadioButtonCard {...card} selected />
      </Example>
      <Example name="RadioButtonCard disabled">
        <RadioButtonCard {...card} disabled />
        <RadioButtonCard {...card} disabled theme={legacyTheme} />
      </Example>
      <Example name="RadioButtonGroupCard">
        <RadioButtonGroupCard displayTextInput />
      </Example>
      <Example name="RadioButtonGroupCard with a reason">
        <RadioButtonGroupCard
          displayTextInput
          initVal="Yes"
          initReason={sampleText('Penicillin', 'البنسلين')}
        />
      </Example>
      <Example name="RadioGroup">
        <WithState initial={0}>
          {(selected, setValue) => (
            <RadioGroup accessibilityLabel={sampleText('Doctor', 'الطبيب')}>
              {[sampleText('Woman', 'طبيبة'), sampleText('Man', 'طبيب'), sampleText('Either', 'لا فرق')].map(
                (titleText, index) => (
                  <RadioButtonCard
                    key={titleText}
                    theme={legacyTheme}
                    titleText={titleText}
                    selected={index === selected}
                    onSelect={() => setValue(index)}
                  />
                ),
              )}
            </RadioGroup>
          )}
        </WithState>
      </Example>
    </>
  );
}
