import { FloatingDropdown } from '@/common/components/fields/FloatingDropdown';
import { FloatingInputText } from '@/common/components/fields/FloatingInputText';
import { FloatingMobileInput } from '@/common/components/fields/FloatingMobileInput';
import { InputText } from '@/common/components/fields/InputText';
import { MobileNumberInput } from '@/common/components/fields/MobileNumberInput';
import { PickerSelect } from '@/common/components/fields/PickerSelect';
import { PickerUploadDocument } from '@/common/components/fields/PickerUploadDocument';
import { CommonImages } from '@/common/pictures/commonImages';
import { LoginImages } from '@/common/pictures/loginImages';
import { legacyTheme } from '@/common/theme/legacy';
import { useCustomTheme } from '@/common/theme/orbisk';
import { useTokenizedTheme } from '@/common/theme/tokenized';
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
        <InputText
          theme={tokenized}
          placeholder={say('Search', 'بحث')}
          leftButtonVisible
          leftIcon={CommonImages.IC_SEARCH}
        />
        <InputText
          theme={tokenized}
          title={type}
          editable={false}
          textValue={types[0]!.label}
          rightButtonVisible
          rightIcon={CommonImages.ARROW_DOWN_GREY}
          onPress={nothing}
        />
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
              renderOpacityView
            />
          )}
        </Kept>
      </Specimen>
      <Specimen name="MobileNumberInput">
        <Kept initial={{ country: '971', number: '' }}>
          {({ country, number }, keep) => (
            <MobileNumberInput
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
          title={mobile}
          country="966"
          flagData={flagData}
          mobileNumber="50"
          isError
          errorMessage={badNumber}
        />
        <MobileNumberInput
          title={mobile}
          country="44"
          flagData={flagData}
          mobileNumber="7911123456"
          disabled
        />
      </Specimen>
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
      {Object.entries({ orbisk, legacy: legacyTheme }).map(([look, theme]) => (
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
    </>
  );
}
