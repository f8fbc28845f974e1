import { CommonImages } from '@/base/pictures/commonImages';
import { LoginImages } from '@/base/pictures/loginImages';
import { legacyTheme } from '@/base/theme/legacy';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ErrorLine } from '@/components/fields/ErrorLine';
import { FloatingDropdown } from '@/components/fields/FloatingDropdown';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { FloatingMobileInput } from '@/components/fields/FloatingMobileInput';
import { InputText } from '@/components/fields/InputText';
import { MobileNumberInput } from '@/components/fields/MobileNumberInput';
import { PickerSelect } from '@/components/fields/PickerSelect';
import { PickerUploadDocument } from '@/components/fields/PickerUploadDocument';
import { TitleTextBox } from '@/components/fields/TitleTextBox';
import { countries } from '../countries';
import { Example } from '../Example';
import { sampleText } from '../samples';
import { WithState } from '../WithState';

const noop = () => {};

export default function Fields() {
  const orbisk = useCustomTheme();
  const tokenized = useTokenizedTheme();
  const name = sampleText('Document name', 'اسم المستند');
  const missingNameError = sampleText('Please enter a name', 'يرجى إدخال الاسم');
  const longText = sampleText(
    'Laboratory results of the yearly check-up, with the doctor’s remarks',
    'نتائج التحاليل المخبرية للفحص السنوي مع ملاحظات الطبيب',
  );
  const types = [
    { label: sampleText('Identity card', 'بطاقة الهوية'), value: 'id' },
    { label: sampleText('Insurance card', 'بطاقة التأمين'), value: 'insurance' },
    { label: sampleText('Laboratory report', 'تقرير مخبري'), value: 'lab' },
    { label: longText, value: 'long' },
  ];
  const type = sampleText('Document type', 'نوع المستند');
  const typePlaceholder = sampleText('Choose a type', 'اختر النوع');
  const mobile = sampleText('Mobile number', 'رقم الهاتف المحمول');
  const shortNumberError = sampleText('This number is too short', 'هذا الرقم قصير جدًا');
  const codes = countries.map(({ en, ar, countryCode }) => ({
    label: `${sampleText(en!, ar!)} ${countryCode}`,
    value: countryCode!.slice(1),
  }));
  const flagData = Object.fromEntries(
    countries.map(({ countryCode, flag }) => [countryCode!.slice(1), flag!]),
  );

  return (
    <>
      {Object.entries({ tokenized, orbisk, legacy: legacyTheme }).map(([look, theme]) => (
        <Example key={look} name={`InputText ${look}`}>
          <WithState initial="">
            {(text, setValue) => (
              <InputText
                theme={theme}
                title={name}
                secondaryTitle={sampleText('Optional', 'اختياري')}
                placeholder={name}
                textValue={text}
                onChangeText={setValue}
              />
            )}
          </WithState>
          <InputText theme={theme} title={name} textValue={longText} />
          <InputText theme={theme} title={name} isError errorMessage={missingNameError} rightMessage="0/50" />
          <InputText
            theme={theme}
            title={name}
            editable={false}
            textValue={sampleText('Passport', 'جواز السفر')}
          />
        </Example>
      ))}
      <Example name="InputText with icons">
        <InputText
          placeholder={sampleText('Search', 'بحث')}
          leftButtonVisible
          leftIcon={CommonImages.IC_SEARCH}
        />
        <InputText
          title={type}
          editable={false}
          textValue={types[0]!.label}
          rightButtonVisible
          rightIcon={CommonImages.ARROW_DOWN_GREY}
          onPress={noop}
        />
      </Example>
      <Example name="TitleTextBox">
        <WithState initial="">
          {(text, setValue) => (
            <TitleTextBox
              title={sampleText('Landmark', 'علامة مميزة')}
              secondaryTitle={sampleText('Optional', 'اختياري')}
              titleIcon={CommonImages.NEW_HELP_ICON}
              tooltip
              tooltipTextBold={sampleText('For the driver:', 'للسائق:')}
              tooltipText={sampleText('a mosque or a shop nearby', 'مسجد أو متجر قريب')}
              textValue={text}
              onChangeText={setValue}
            />
          )}
        </WithState>
        <TitleTextBox title={name} placeholderText={name} error={missingNameError} />
      </Example>
      <Example name="PickerSelect">
        <WithState<string | undefined> initial={undefined}>
          {(value, setValue) => (
            <PickerSelect
              title={type}
              items={types}
              value={value}
              onValueChange={setValue}
              placeholder={{ label: typePlaceholder }}
            />
          )}
        </WithState>
        <PickerSelect
          title={type}
          items={types}
          value="long"
          onValueChange={noop}
          isError
          errorMessage={missingNameError}
        />
        <PickerSelect title={type} items={types} value="id" onValueChange={noop} disabled />
      </Example>
      <Example name="PickerUploadDocument">
        <WithState<string | undefined> initial={undefined}>
          {(value, setValue) => (
            <PickerUploadDocument
              title={type}
              items={types}
              value={value}
              onValueChange={setValue}
              placeholder={{ label: typePlaceholder }}
            />
          )}
        </WithState>
      </Example>
      {Object.entries({ tokenized, legacy: legacyTheme }).map(([look, theme]) => (
        <Example key={look} name={`MobileNumberInput ${look}`}>
          <WithState initial={{ country: '971', number: '' }}>
            {({ country, number }, setValue) => (
              <MobileNumberInput
                theme={theme}
                title={mobile}
                placeholder="50 123 4567"
                country={country}
                countryData={codes}
                flagData={flagData}
                mobileNumber={number}
                onChangeText={text => setValue({ country, number: text })}
                onChangeCountry={code => setValue({ country: code, number })}
              />
            )}
          </WithState>
          <MobileNumberInput
            theme={theme}
            title={mobile}
            country="966"
            flagData={flagData}
            mobileNumber="50"
            isError
            errorMessage={shortNumberError}
          />
          <MobileNumberInput
            theme={theme}
            title={mobile}
            country="44"
            flagData={flagData}
            mobileNumber="7911123456"
            disabled
          />
        </Example>
      ))}
      {Object.entries({ orbisk, legacy: legacyTheme }).map(([look, theme]) => (
        <Example key={look} name={`FloatingInputText ${look}`}>
          <WithState initial="">
            {(text, setValue) => (
              <FloatingInputText
                theme={theme}
                title={sampleText('First name', 'الاسم الأول')}
                textValue={text}
                onChangeText={setValue}
                maxLength={50}
              />
            )}
          </WithState>
          <FloatingInputText
            theme={theme}
            title={sampleText('E-mail address', 'البريد الإلكتروني')}
            textValue="layla@example.com"
          />
          <FloatingInputText theme={theme} title={name} isError errorMessage={missingNameError} />
          <FloatingInputText theme={theme} title={name} textValue="784-1987-1234567-1" disabled />
          <FloatingInputText
            theme={theme}
            title={sampleText('Systolic', 'الضغط الانقباضي')}
            textValue="120"
            maxLength={3}
            keyboardType="numeric"
            separator
            isRightTextVisible
            rightText="mm Hg"
          />
          <FloatingInputText
            theme={theme}
            title={sampleText('Date of birth', 'تاريخ الميلاد')}
            textValue="09/03/1987"
            editable={false}
            rightButtonVisible
            rightIcon={CommonImages.ARROW_DOWN_GREY}
            onPress={noop}
          />
          <WithState initial={true as boolean}>
            {(isHidden, setValue) => (
              <FloatingInputText
                theme={theme}
                title={sampleText('Password', 'كلمة المرور')}
                textValue="Sesame-1987"
                secureTextEntry={isHidden}
                rightButtonVisible
                rightIcon={isHidden ? LoginImages.eyeClosed : LoginImages.openEye}
                onPress={() => setValue(!isHidden)}
              />
            )}
          </WithState>
          <FloatingInputText
            theme={theme}
            title={sampleText('Message', 'الرسالة')}
            textValue={`${longText}. ${longText}.`}
            multiline
          />
        </Example>
      ))}
      {Object.entries({ tokenized, orbisk, legacy: legacyTheme }).map(([look, theme]) => (
        <Example key={look} name={`FloatingMobileInput ${look}`}>
          <WithState initial={{ country: countries[0], number: '' }}>
            {({ country, number }, setValue) => (
              <FloatingMobileInput
                theme={theme}
                title={mobile}
                countryData={countries}
                selectedCountryData={country}
                onSelectCountryCode={chosen => setValue({ country: chosen, number })}
                mobileNumber={number}
                onChangeMobile={text => setValue({ country, number: text })}
                maxLength={9}
              />
            )}
          </WithState>
          <FloatingMobileInput
            theme={theme}
            title={mobile}
            selectedCountryData={countries[1]}
            onSelectCountryCode={noop}
            mobileNumber="50"
            onChangeMobile={noop}
            error={shortNumberError}
          />
          <FloatingMobileInput
            theme={theme}
            title={mobile}
            selectedCountryData={countries[30]}
            onSelectCountryCode={noop}
            mobileNumber="7911123456"
            onChangeMobile={noop}
            disabled
          />
        </Example>
      ))}
      {Object.entries({ orbisk, legacy: legacyTheme }).map(([look, theme]) => (
        <Example key={look} name={`FloatingDropdown ${look}`}>
          <WithState initial="">
            {(value, setValue) => (
              <FloatingDropdown
                theme={theme}
                placeholder={type}
                value={value}
                onClickDropdownField={() => setValue(value ? '' : types[0]!.label)}
              />
            )}
          </WithState>
          <FloatingDropdown
            theme={theme}
            placeholder={type}
            value={types[1]!.label}
            onClickDropdownField={noop}
          />
          <FloatingDropdown
            theme={theme}
            placeholder={type}
            errorMessage={typePlaceholder}
            onClickDropdownField={noop}
          />
        </Example>
      ))}
      <Example name="ErrorLine">
        <ErrorLine text={typePlaceholder} />
      </Example>
    </>
  );
}
