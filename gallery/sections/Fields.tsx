import { ErrorLine } from '@/components/fields/ErrorLine';
import { FloatingDropdown } from '@/components/fields/FloatingDropdown';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { FloatingMobileInput } from '@/components/fields/FloatingMobileInput';
import { InputText } from '@/components/fields/InputText';
import { MobileNumberInput } from '@/components/fields/MobileNumberInput';
import { PickerSelect } from '@/components/fields/PickerSelect';
import { PickerUploadDocument } from '@/components/fields/PickerUploadDocument';
import { TitleTextBox } from '@/components/fields/TitleTextBox';
import { CommonImages } from '@/base/pictures/commonImages';
import { LoginImages } from '@/base/pictures/loginImages';
import { legacyTheme } from '@/base/theme/legacy';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { countries } from '../countries';
import { Kept } from '../Kept';
import { say } from '../samples';
import { Specimen } from '../Specimen';

const nothing = () => {};

export default function Fields() {
  const orbisk = useCustomTheme();
  const tokenized = useTokenizedTheme();
  const name = say('Document name', 'اسم المستند');
  const missing = say('Please enter a name', 'يرجى إدخال الاسم');
  const long = say(
    'Laboratory results of the yearly check-up, with the doctor’s remarks',
    'نتائج التحاليل المخبرية للفحص السنوي مع ملاحظات الطبيب',
  );
  const types = [
    { label: say('Identity card', 'بطاقة الهوية'), value: 'id' },
    { label: say('Insurance card', 'بطاقة التأمين'), value: 'insurance' },
    { label: say('Laboratory report', 'تقرير مخبري'), value: 'lab' },
    { label: long, value: 'long' },
  ];
  const type = say('Document type', 'نوع المستند');
  const choose = say('Choose a type', 'اختر النوع');
  const mobile = say('Mobile number', 'رقم الهاتف المحمول');
  const badNumber = say('This number is too short', 'هذا الرقم قصير جدًا');
  const codes = countries.map(({ en, ar, countryCode }) => ({
    label: `${say(en!, ar!)} ${countryCode}`,
    value: countryCode!.slice(1),
  }));
  const flagData = Object.fromEntries(
    countries.map(({ countryCode, flag }) => [countryCode!.slice(1), flag!]),
  );

  return (
    <>
      {Object.entries({ tokenized, orbisk, legacy: legacyTheme }).map(([look, theme]) => (
        <Specimen key={look} name={`InputText ${look}`}>
          <Kept initial="">
            {(text, keep) => (
              <InputText
                theme={theme}
                title={name}
                secondaryTitle={say('Optional', 'اختياري')}
                placeholder={name}
                textValue={text}
                onChangeText={keep}
              />
            )}
          </Kept>
          <InputText theme={theme} title={name} textValue={long} />
          <InputText theme={theme} title={name} isError errorMessage={missing} rightMessage="0/50" />
          <InputText theme={theme} title={name} editable={false} textValue={say('Passport', 'جواز السفر')} />
        </Specimen>
      ))}
      <Specimen name="InputText with icons">
        <InputText placeholder={say('Search', 'بحث')} leftButtonVisible leftIcon={CommonImages.IC_SEARCH} />
        <InputText
          title={type}
          editable={false}
          textValue={types[0]!.label}
          rightButtonVisible
          rightIcon={CommonImages.ARROW_DOWN_GREY}
          onPress={nothing}
        />
      </Specimen>
      <Specimen name="TitleTextBox">
        <Kept initial="">
          {(text, keep) => (
            <TitleTextBox
              title={say('Landmark', 'علامة مميزة')}
              secondaryTitle={say('Optional', 'اختياري')}
              titleIcon={CommonImages.NEW_HELP_ICON}
              tooltip
              tooltipTextBold={say('For the driver:', 'للسائق:')}
              tooltipText={say('a mosque or a shop nearby', 'مسجد أو متجر قريب')}
              textValue={text}
              onChangeText={keep}
            />
          )}
        </Kept>
        <TitleTextBox title={name} placeholderText={name} error={missing} />
      </Specimen>
      <Specimen name="PickerSelect">
        <Kept<string | undefined> initial={undefined}>
          {(value, keep) => (
            <PickerSelect
              title={type}
              items={types}
              value={value}
              onValueChange={keep}
              placeholder={{ label: choose }}
            />
          )}
        </Kept>
        <PickerSelect
          title={type}
          items={types}
          value="long"
          onValueChange={nothing}
          isError
          errorMessage={missing}
        />
        <PickerSelect title={type} items={types} value="id" onValueChange={nothing} disabled />
      </Specimen>
      <Specimen name="PickerUploadDocument">
        <Kept<string | undefined> initial={undefined}>
          {(value, keep) => (
            <PickerUploadDocument
              title={type}
              items={types}
              value={value}
              onValueChange={keep}
              placeholder={{ label: choose }}
            />
          )}
        </Kept>
      </Specimen>
      {Object.entries({ tokenized, legacy: legacyTheme }).map(([look, theme]) => (
        <Specimen key={look} name={`MobileNumberInput ${look}`}>
          <Kept initial={{ country: '971', number: '' }}>
            {({ country, number }, keep) => (
              <MobileNumberInput
                theme={theme}
                title={mobile}
                placeholder="50 123 4567"
                country={country}
                countryData={codes}
                flagData={flagData}
                mobileNumber={number}
                onChangeText={text => keep({ country, number: text })}
                onChangeCountry={code => keep({ country: code, number })}
              />
            )}
          </Kept>
          <MobileNumberInput
            theme={theme}
            title={mobile}
            country="966"
            flagData={flagData}
            mobileNumber="50"
            isError
            errorMessage={badNumber}
          />
          <MobileNumberInput
            theme={theme}
            title={mobile}
            country="44"
            flagData={flagData}
            mobileNumber="7911123456"
            disabled
          />
        </Specimen>
      ))}
      {Object.entries({ orbisk, legacy: legacyTheme }).map(([look, theme]) => (
        <Specimen key={look} name={`FloatingInputText ${look}`}>
          <Kept initial="">
            {(text, keep) => (
              <FloatingInputText
                theme={theme}
                title={say('First name', 'الاسم الأول')}
                textValue={text}
                onChangeText={keep}
                maxLength={50}
              />
            )}
          </Kept>
          <FloatingInputText
            theme={theme}
            title={say('E-mail address', 'البريد الإلكتروني')}
            textValue="layla@example.com"
          />
          <FloatingInputText theme={theme} title={name} isError errorMessage={missing} />
          <FloatingInputText theme={theme} title={name} textValue="784-1987-1234567-1" disabled />
          <FloatingInputText
            theme={theme}
            title={say('Systolic', 'الضغط الانقباضي')}
            textValue="120"
            maxLength={3}
            keyboardType="numeric"
            separator
            isRightTextVisible
            rightText="mm Hg"
          />
          <FloatingInputText
            theme={theme}
            title={say('Date of birth', 'تاريخ الميلاد')}
            textValue="09/03/1987"
            editable={false}
            rightButtonVisible
            rightIcon={CommonImages.ARROW_DOWN_GREY}
            onPress={nothing}
          />
          <Kept initial={true as boolean}>
            {(isHidden, keep) => (
              <FloatingInputText
                theme={theme}
                title={say('Password', 'كلمة المرور')}
                textValue="Sesame-1987"
                secureTextEntry={isHidden}
                rightButtonVisible
                rightIcon={isHidden ? LoginImages.eyeClosed : LoginImages.openEye}
                onPress={() => keep(!isHidden)}
              />
            )}
          </Kept>
          <FloatingInputText
            theme={theme}
            title={say('Message', 'الرسالة')}
            textValue={`${long}. ${long}.`}
            multiline
          />
        </Specimen>
      ))}
      {Object.entries({ tokenized, orbisk, legacy: legacyTheme }).map(([look, theme]) => (
        <Specimen key={look} name={`FloatingMobileInput ${look}`}>
          <Kept initial={{ country: countries[0], number: '' }}>
            {({ country, number }, keep) => (
              <FloatingMobileInput
                theme={theme}
                title={mobile}
                countryData={countries}
                selectedCountryData={country}
                onSelectCountryCode={chosen => keep({ country: chosen, number })}
                mobileNumber={number}
                onChangeMobile={text => keep({ country, number: text })}
                maxLength={9}
              />
            )}
          </Kept>
          <FloatingMobileInput
            theme={theme}
            title={mobile}
            selectedCountryData={countries[1]}
            onSelectCountryCode={nothing}
            mobileNumber="50"
            onChangeMobile={nothing}
            error={badNumber}
          />
          <FloatingMobileInput
            theme={theme}
            title={mobile}
            selectedCountryData={countries[30]}
            onSelectCountryCode={nothing}
            mobileNumber="7911123456"
            onChangeMobile={nothing}
            disabled
          />
        </Specimen>
      ))}
      {Object.entries({ orbisk, legacy: legacyTheme }).map(([look, theme]) => (
        <Specimen key={look} name={`FloatingDropdown ${look}`}>
          <Kept initial="">
            {(value, keep) => (
              <FloatingDropdown
                theme={theme}
                placeholder={type}
                value={value}
                onClickDropdownField={() => keep(value ? '' : types[0]!.label)}
              />
            )}
          </Kept>
          <FloatingDropdown
            theme={theme}
            placeholder={type}
            value={types[1]!.label}
            onClickDropdownField={nothing}
          />
          <FloatingDropdown
            theme={theme}
            placeholder={type}
            errorMessage={choose}
            onClickDropdownField={nothing}
          />
        </Specimen>
      ))}
      <Specimen name="ErrorLine">
        <ErrorLine text={choose} />
      </Specimen>
    </>
  );
}
