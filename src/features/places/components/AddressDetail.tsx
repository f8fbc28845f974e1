import { useRef, type ComponentProps, type Dispatch, type SetStateAction } from 'react';
import { StyleSheet, Text, View, type TextInputInstance } from 'react-native';
import { ADDRESS_TYPES } from '@/base/helpers/addressTypes';
import { parseNationalNumber } from '@/base/helpers/parseNationalNumber';
import { CommonImages } from '@/base/pictures/commonImages';
import { keepLeftToRight } from '@/base/texts/keepLeftToRight';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { CheckBoxRow } from '@/components/choices/CheckBoxRow';
import { SegmentControl } from '@/components/choices/SegmentControl';
import { MobileNumberInput } from '@/components/fields/MobileNumberInput';
import { TitleTextBox } from '@/components/fields/TitleTextBox';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Screen } from '@/components/screen/Screen';
import { getLocalizedName } from '@/components/sheets/namesByLanguage';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { SavedAddress } from '../data/addressDetails';
import { digitsOf, type AddressForm } from '../logic/addressForm';
import { useAddressForm } from '../logic/useAddressForm';
import { useCountries } from '../logic/useCountries';
import { withTextDirection } from '../shared/addressText';

interface Props {
  form: AddressForm;
  setForm: Dispatch<SetStateAction<AddressForm>>;
  /** The place on the map to which the user adds the building and the flat. */
  place: SavedAddress;
  /** The form has no changes to save. */
  isUnchanged: boolean;
  isLoading: boolean;
  onBack: () => void;
  onSave: () => void;
  /** Reports a validation error to analytics. */
  onError: (error: string) => void;
}

type TextField = 'customType' | 'buildingName' | 'flatNumber' | 'landmark' | 'userName';
const { HOME, OFFICE, OTHER, getLocalized } = ADDRESS_TYPES;

/** The form that turns a place into an address: the building, the flat, and the person who receives the deliveries. */
export function AddressDetail({
  form,
  setForm,
  place,
  isUnchanged,
  isLoading,
  onBack,
  onSave,
  onError,
}: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { errors, change, validateOnBlur, validateAll } = useAddressForm(form, setForm, onError);
  const countries = useCountries();
  const { scroll, getFieldProps, scrollToField } = useScrollToField<keyof typeof form>();
  const inputs = useRef<Partial<Record<TextField, TextInputInstance | null>>>({});
  const error = (field: keyof typeof errors) => errors[field] && t(errors[field]);

  const renderTextField = (
    field: TextField,
    label: TextKey,
    next?: TextField,
    extraProps?: Partial<ComponentProps<typeof TitleTextBox>>,
  ) => (
    <View {...getFieldProps(field)}>
      <TitleTextBox
        title={t(label)}
        textValue={form[field]}
        onChangeText={(text: string) => change({ [field]: text })}
        onBlur={() => field !== 'landmark' && validateOnBlur(field)}
        error={field === 'landmark' ? undefined : error(field)}
        inputRef={(input: TextInputInstance | null) => void (inputs.current[field] = input)}
        onSubmitEditing={() => next && inputs.current[next]?.focus()}
        additionalParamsForTextInput={{ maxLength: 100, editable: !isLoading }}
        {...extraProps}
      />
    </View>
  );

  return (
    <Screen
      scrollViewRef={scroll}
      header={<WithIconsContainer title={t('AddressForm.title')} handleNavigation={onBack} />}
      style={styles.form}
      footer={
        <ThemedSubmitButton
          type={isUnchanged ? 'secondary_L' : undefined}
          title={t('AddressForm.save')}
          disabled={isLoading}
          onPress={() => {
            const firstInvalidField = validateAll();
            if (firstInvalidField) scrollToField(firstInvalidField);
            else onSave();
          }}
        />
      }
    >
      <SensitiveView style={styles.place}>
        <Text style={styles.area}>{place.areaName}</Text>
        <Text style={styles.detail}>{withTextDirection(place.formattedAddress)}</Text>
      </SensitiveView>
      <View {...getFieldProps('addressType')}>
        <SegmentControl
          title={t('AddressForm.type')}
          isEdit
          segments={[HOME, OFFICE, OTHER].map(key => ({ key, label: getLocalized(key) }))}
          value={form.addressType}
          onPressSegment={(_, addressType) => change({ addressType })}
          errorMessage={error('addressType')}
          disabled={isLoading}
        />
      </View>
      {form.addressType === OTHER && renderTextField('customType', 'AddressForm.otherType', 'buildingName')}
      {renderTextField('buildingName', 'AddressForm.building', 'flatNumber')}
      {renderTextField('flatNumber', 'AddressForm.flat', 'landmark')}
      {renderTextField('landmark', 'AddressForm.landmark', 'userName', {
        secondaryTitle: t('AddressForm.optional'),
        titleIcon: CommonImages.NEW_HELP_ICON,
        tooltip: true,
        tooltipText: t('AddressForm.landmarkTip'),
      })}
      {renderTextField('userName', 'AddressForm.name')}
      <View {...getFieldProps('phoneNumber')}>
        <MobileNumberInput
          title={t('AddressForm.mobile')}
          country={form.country}
          countryData={countries.map(country => ({
            ...country,
            value: digitsOf(country.countryCode),
            label: `${getLocalizedName(country)} ${keepLeftToRight(country.countryCode ?? '')}`,
          }))}
          flagData={Object.fromEntries(
            countries.map(({ countryCode, flagPath }) => [digitsOf(countryCode), flagPath ?? '']),
          )}
          onChangeCountry={country =>
            change({ country, phoneNumber: parseNationalNumber(form.phoneNumber, `+${country}`) })
          }
          mobileNumber={form.phoneNumber}
          onChangeText={text => change({ phoneNumber: parseNationalNumber(text, `+${form.country}`) })}
          onBlur={() => validateOnBlur('phoneNumber')}
          keyboardType="phone-pad"
          maxLength={20}
          isError={!!errors.phoneNumber}
          errorMessage={error('phoneNumber')}
          disabled={isLoading}
        />
      </View>
      <CheckBoxRow
        label={t('AddressForm.main')}
        isOn={form.primary}
        onChange={primary => change({ primary })}
        disabled={isLoading}
      />
    </Screen>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    form: { gap: 20 },
    place: { gap: 4, padding: 16, borderRadius: 8, backgroundColor: surface.page_background },
    area: { ...typography.subhead_bold, color: text.text_heading },
    detail: { ...typography.content_regular, color: text.text_body },
  });
