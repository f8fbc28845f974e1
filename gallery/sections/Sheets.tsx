/*
 * Presents the bottom sheets, pickers and gradient views with sample data. For nearly all of them
 * OpenableExample owns the open flag and passes it down with a close callback, and a sheet goes
 * away only when one of its own callbacks leads to that `close`. Where a choice has to be
 * remembered, a WithState inside the example holds it, so two separate states are involved:
 * whether the sheet is open, and what is selected. The sample lists are built once per render and
 * reshaped for each picker. The plain BottomSheet and the gradients sit directly on the page.
 */
import type { Patient } from 'fhir/r4';
import { Text, View } from 'react-native';
import { formatDate } from '@/base/helpers/datesLibrary';
import { legacyTheme } from '@/base/theme/legacy';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { CountryPickerBottomSheet } from '@/components/sheets/CountryPickerBottomSheet';
import { DateTimePicker } from '@/components/sheets/DateTimePicker';
import { ItemSelectionBottomSheet } from '@/components/sheets/ItemSelectionBottomSheet';
import { LinearGradientView } from '@/components/sheets/LinearGradientView';
import { ListViewPicker } from '@/components/sheets/ListViewPicker';
import { NoticeSheet } from '@/components/sheets/NoticeSheet';
import { PickerAndroid } from '@/components/sheets/PickerAndroid';
import { ReasonSheet } from '@/components/sheets/ReasonSheet';
import { SwitchProfile } from '@/components/sheets/SwitchProfile';
import { countries } from '../countries';
import { Example } from '../Example';
import { OpenableExample } from '../OpenableExample';
import { samplePhoto, sampleText, longText } from '../samples';
import { WithState } from '../WithState';

/**
 * Builds one family member in the shape SwitchProfile is given: a FHIR Patient wrapped in
 * `resource`. Status, relation and the primary flag have no field of their own here and travel as
 * extensions, told apart by `url`, so those strings must match what a reader looks up. Status and
 * relation use `valueString`, the flag `valueBoolean`. The flag is written even when the argument
 * is left out: a call with four arguments still yields an `isPrimary` entry holding false.
 */
const createPatient = (
  id: string,
  name: string,
  status: string,
  relation: string,
  isPrimary = false,
): { resource: Patient } => ({
  resource: {
    resourceType: 'Patient',
    id,
    name: [{ text: name }],
    photo: [{ url: samplePhoto }],
    extension: [
      { url: 'status', valueString: status },
      { url: 'relationShip', valueString: relation },
      { url: 'isPrimary', valueBoolean: isPrimary },
    ],
  },
});

export default function Sheets() {
  // The variable name matters: the shorthand `{ orbisk, legacy: legacyTheme }` turns it into an
  // entry key, which becomes part of names such as "SwitchProfile orbisk". This theme comes from a
  // hook, so it has to be read here and not inside the render callbacks; the legacy theme is an
  // imported object.
  const orbisk = useCustomTheme();
  // `text` is a group of colours, not a string; it supplies `text_body` and `action` below.
  const { text, typography } = useTokenizedTheme();
  // A single element placed in several sheets and in a gradient view. React elements are immutable
  // descriptions, so each place mounts its own copy.
  const paragraph = (
    <Text style={[typography.content_regular, { color: text.text_body, padding: 16 }]}>
      {sampleText(
        'Your order arrives within two hours. Someone has to be at home to take it.',
        'يصلك طلبك خلال ساعتين، ويُرجى وجود شخص في المنزل لاستلامه.',
      )}
    </Text>
  );
  // Serves as the name of two BottomModals and as the title of the NoticeSheet. The modal that is
  // higher than the screen gets no name and renders an OverlayTitle among its children instead.
  const delivery = sampleText('Delivery', 'التوصيل');
  // Plain strings, since each picker wants another shape: PickerAndroid takes them as they are,
  // ListViewPicker gets `{ name }` objects and the item sheet gets `serviceItems`. Preselection
  // goes by position: index 1, the pharmacy order, in the item sheet and index 2, care at home, in
  // ListViewPicker. Inserting an entry at the front would shift both.
  const services = [
    sampleText('Book an appointment', 'حجز موعد'),
    sampleText('Pharmacy order', 'طلب من الصيدلية'),
    sampleText('Care at home', 'الرعاية المنزلية'),
    sampleText('Insurance', 'التأمين'),
  ];
  // The label doubles as the value, so two services with the same text could not be told apart by
  // value.
  const serviceItems = services.map(label => ({ label, value: label }));
  // Each item keeps both names next to the label, so either language stays at hand whichever one
  // `sampleText` returned. The `!` only silences the compiler: a country lacking a name would pass
  // undefined on to `sampleText`.
  const countryItems = countries.map(({ en, ar, countryId }) => ({
    label: sampleText(en!, ar!),
    value: countryId,
    en,
    ar,
  }));
  // Three members with three different statuses, of whom just the first is primary; the third has
  // a long name. SwitchProfile is given `userId="2"`, which is the id of the second member, so the
  // two must be changed together.
  const family = [
    createPatient('1', sampleText('Layla Hassan', 'ليلى حسن'), 'verified', sampleText('Self', 'نفسي'), true),
    createPatient(
      '2',
      sampleText('Omar Hassan', 'عمر حسن'),
      'pending verification',
      sampleText('Son', 'ابن'),
    ),
    createPatient(
      '3',
      sampleText('Mariam Abdulrahman Al Mansoori', 'مريم عبد الرحمن المنصوري'),
      'incomplete profile',
      sampleText('Mother', 'أم'),
    ),
  ];

  // Most sheets stay in the tree and are told through `visible`, `show` or `isVisible` whether to
  // appear. ListViewPicker is given no such prop, so `isOpen &&` mounts it on opening and unmounts
  // it on closing, and anything it keeps internally is lost in between. The examples mapped over
  // themes or over `isOrders` need distinct keys; the boolean is turned into a string for that,
  // because a boolean is not a valid key type.
  return (
    <>
      <OpenableExample name="BottomModal slides">
        {(isOpen, close) => (
          <BottomModal visible={isOpen} name={delivery} onClose={close}>
            {paragraph}
          </BottomModal>
        )}
      </OpenableExample>
      <OpenableExample name="BottomModal higher than the screen">
        {(isOpen, close) => (
          <BottomModal visible={isOpen} onClose={close}>
            <OverlayTitle style={[typography.title_bold, { paddingHorizontal: 16 }]}>
              {sampleText('Terms of use', 'شروط الاستخدام')}
            </OverlayTitle>
            <Text style={[typography.content_regular, { color: text.text_body, padding: 16 }]}>
              {longText()}
            </Text>
            <SubmitButton titleText={sampleText('I agree', 'أوافق')} onPressSubmit={close} />
          </BottomModal>
        )}
      </OpenableExample>
      <OpenableExample name="BottomModal fades">
        {(isOpen, close) => (
          <BottomModal visible={isOpen} name={delivery} onClose={close} modalChange={false} height="95%">
            {paragraph}
          </BottomModal>
        )}
      </OpenableExample>
      <OpenableExample name="NoticeSheet">
        {(isOpen, close) => (
          <NoticeSheet
            visible={isOpen}
            title={delivery}
            text={sampleText('Someone has to be at home to take it.', 'يُرجى وجود شخص في المنزل لاستلامه.')}
            actions={[
              { title: sampleText('Choose a time', 'اختيار موعد'), onPress: close },
              { title: sampleText('Not now', 'ليس الآن'), onPress: close },
            ]}
            onClose={close}
          />
        )}
      </OpenableExample>
      <OpenableExample name="ReasonSheet">
        {(isOpen, close) => (
          <WithState initial="">
            {(selected, setValue) => (
              <ReasonSheet
                visible={isOpen}
                onClose={close}
                title={sampleText('Why are you cancelling?', 'ما سبب الإلغاء؟')}
                text={sampleText('Your answer helps us improve.', 'تساعدنا إجابتك على تحسين خدماتنا.')}
                reasons={[
                  { value: 'later', text: sampleText('I need another time', 'أحتاج إلى موعد آخر') },
                  { value: 'better', text: sampleText('I feel better', 'تحسنت حالتي') },
                ]}
                selectedValue={selected}
                onSelect={setValue}
                confirmLabel={sampleText('Cancel appointment', 'إلغاء الموعد')}
                onConfirm={close}
              />
            )}
          </WithState>
        )}
      </OpenableExample>
      <OpenableExample name="ItemSelectionBottomSheet short">
        {(isOpen, close) => (
          <WithState initial={serviceItems[1]}>
            {(selected, setValue) => (
              <ItemSelectionBottomSheet
                visible={isOpen}
                title={sampleText('Service', 'الخدمة')}
                items={serviceItems}
                searchEnabled={false}
                selectedItemData={selected}
                onSelect={item => {
                  // Stores the whole item, not just its value, because `selectedItemData` expects
                  // the same shape back. Until the first choice it is `serviceItems[1]`.
                  setValue(item);
                  // The open flag belongs to OpenableExample, so storing the choice does not hide
                  // the sheet; without this call `visible` would stay true.
                  close();
                }}
                onClose={close}
              />
            )}
          </WithState>
        )}
      </OpenableExample>
      <OpenableExample name="ItemSelectionBottomSheet searched">
        {(isOpen, close) => (
          <WithState initial={countryItems[28]}>
            {(selected, setValue) => (
              <ItemSelectionBottomSheet
                visible={isOpen}
                title={sampleText('Nationality', 'الجنسية')}
                items={countryItems}
                selectedItemData={selected}
                onSelect={item => {
                  // The starting item is `countryItems[28]`, the twenty-ninth country. With a
                  // shorter list the index would give undefined, and the sheet would open with
                  // nothing selected. This sheet leaves `searchEnabled` unset, whereas the short
                  // one turns it off.
                  setValue(item);
                  // Choosing a country ends the example just as in the short sheet; the selection
                  // outlives the closing because WithState sits outside the sheet.
                  close();
                }}
                onClose={close}
              />
            )}
          </WithState>
        )}
      </OpenableExample>
      {Object.entries({ orbisk, legacy: legacyTheme }).map(([look, theme]) => (
        <OpenableExample key={look} name={`CountryPickerBottomSheet ${look}`}>
          {(isOpen, close) => (
            <CountryPickerBottomSheet
              theme={theme}
              visible={isOpen}
              countryData={countries}
              selectedCountryData={countries[1]}
              onSelect={close}
              onClose={close}
            />
          )}
        </OpenableExample>
      ))}
      {[true, false].map(isOrders => (
        <OpenableExample
          key={String(isOrders)}
          name={`ListViewPicker ${isOrders ? 'to confirm' : 'to choose'}`}
        >
          {(isOpen, close) =>
            isOpen && (
              <ListViewPicker
                data={services.map(name => ({ name }))}
                isOrders={isOrders}
                selectedFilter={services[2]}
                onDone={close}
                onClick={close}
                onCancel={close}
              />
            )
          }
        </OpenableExample>
      ))}
      <OpenableExample name="PickerAndroid">
        {(isOpen, close) => (
          <PickerAndroid visible={isOpen} wheelPickerData={services} onItemSelected={close} onClose={close} />
        )}
      </OpenableExample>
      <OpenableExample name="DateTimePicker">
        {(isOpen, close) => (
          <WithState initial={new Date(1987, 2, 9)}>
            {(day, setValue) => (
              <>
                <Text style={typography.content_regular}>{formatDate(day, 'D MMMM YYYY')}</Text>
                <DateTimePicker
                  isVisible={isOpen}
                  selectedDate={day}
                  setMinimumDate={new Date(1900, 0, 1)}
                  setMaximumDate={new Date()}
                  onDaySelected={(chosen, cancelled) => {
                    // A cancelled picker may still pass a date, so the flag decides whether it is
                    // kept. Months count from 0 in the Date constructor: the initial `new
                    // Date(1987, 2, 9)` is 9 March 1987, and cancelling leaves that day in the
                    // text above the picker. The allowed range runs from 1 January 1900 to the
                    // moment of the latest render.
                    if (!cancelled) setValue(chosen);
                    // Stands outside the condition so that cancelling closes the picker too;
                    // inside it, a cancelled picker would remain visible.
                    close();
                  }}
                />
              </>
            )}
          </WithState>
        )}
      </OpenableExample>
      {Object.entries({ orbisk, legacy: legacyTheme }).map(([look, theme]) => (
        <OpenableExample key={look} name={`SwitchProfile ${look}`}>
          {(isOpen, close) => (
            <SwitchProfile
              theme={theme}
              visible={isOpen}
              profileData={family}
              userId="2"
              isShowEligibleProfileLabel
              isFromPharmacy
              onSelectProfile={close}
              onPressAdd={close}
              onClose={close}
            />
          )}
        </OpenableExample>
      ))}
      <Example name="BottomSheet">
        <WithState initial={false}>
          {(isShown, setValue) => (
            <View style={{ height: 140, overflow: 'hidden' }}>
              <Text
                style={[typography.content_bold, { color: text.action }]}
                onPress={() => setValue(!isShown)}
                testID="toggle BottomSheet"
              >
                {isShown ? sampleText('Hide', 'إخفاء') : sampleText('Show', 'إظهار')}
              </Text>
              <BottomSheet show={isShown} backgroundColor={legacyTheme.colors.bgColor}>
                {paragraph}
              </BottomSheet>
            </View>
          )}
        </WithState>
      </Example>
      <Example name="LinearGradientView">
        <LinearGradientView colors={[legacyTheme.colors.linkwater, legacyTheme.colors.white]}>
          {paragraph}
        </LinearGradientView>
        <LinearGradientView
          colors={legacyTheme.colors.loaderGradient}
          start={{ x: 0, y: 1 }}
          end={{ x: 1, y: 0 }}
          style={{ height: 60, borderRadius: 30 }}
        />
      </Example>
    </>
  );
}
