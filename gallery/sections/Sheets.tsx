import type { Patient } from 'fhir/r4';
import { Text, View } from 'react-native';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { CountryPickerBottomSheet } from '@/components/sheets/CountryPickerBottomSheet';
import { DateTimePicker } from '@/components/sheets/DateTimePicker';
import { PickerAndroid } from '@/components/sheets/PickerAndroid';
import { ItemSelectionBottomSheet } from '@/components/sheets/ItemSelectionBottomSheet';
import { LinearGradientView } from '@/components/sheets/LinearGradientView';
import { ListViewPicker } from '@/components/sheets/ListViewPicker';
import { NoticeSheet } from '@/components/sheets/NoticeSheet';
import { ReasonSheet } from '@/components/sheets/ReasonSheet';
import { SwitchProfile } from '@/components/sheets/SwitchProfile';
import { formatDate } from '@/base/helpers/datesLibrary';
import { legacyTheme } from '@/base/theme/legacy';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { countries } from '../countries';
import { Kept } from '../Kept';
import { Opener } from '../Opener';
import { photo, say, terms } from '../samples';
import { Specimen } from '../Specimen';

const person = (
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
    photo: [{ url: photo }],
    extension: [
      { url: 'status', valueString: status },
      { url: 'relationShip', valueString: relation },
      { url: 'isPrimary', valueBoolean: isPrimary },
    ],
  },
});

export default function Sheets() {
  const orbisk = useCustomTheme();
  const { text, typography } = useTokenizedTheme();
  const paragraph = (
    <Text style={[typography.content_regular, { color: text.text_body, padding: 16 }]}>
      {say(
        'Your order arrives within two hours. Someone has to be at home to take it.',
        'يصلك طلبك خلال ساعتين، ويُرجى وجود شخص في المنزل لاستلامه.',
      )}
    </Text>
  );
  const delivery = say('Delivery', 'التوصيل');
  const services = [
    say('Book an appointment', 'حجز موعد'),
    say('Pharmacy order', 'طلب من الصيدلية'),
    say('Care at home', 'الرعاية المنزلية'),
    say('Insurance', 'التأمين'),
  ];
  const serviceItems = services.map(label => ({ label, value: label }));
  const countryItems = countries.map(({ en, ar, countryId }) => ({
    label: say(en!, ar!),
    value: countryId,
    en,
    ar,
  }));
  const family = [
    person('1', say('Layla Hassan', 'ليلى حسن'), 'verified', say('Self', 'نفسي'), true),
    person('2', say('Omar Hassan', 'عمر حسن'), 'pending verification', say('Son', 'ابن')),
    person(
      '3',
      say('Mariam Abdulrahman Al Mansoori', 'مريم عبد الرحمن المنصوري'),
      'incomplete profile',
      say('Mother', 'أم'),
    ),
  ];

  return (
    <>
      <Opener name="BottomModal slides">
        {(isOpen, close) => (
          <BottomModal visible={isOpen} name={delivery} onClose={close}>
            {paragraph}
          </BottomModal>
        )}
      </Opener>
      <Opener name="BottomModal higher than the screen">
        {(isOpen, close) => (
          <BottomModal visible={isOpen} onClose={close}>
            <OverlayTitle style={[typography.title_bold, { paddingHorizontal: 16 }]}>
              {say('Terms of use', 'شروط الاستخدام')}
            </OverlayTitle>
            <Text style={[typography.content_regular, { color: text.text_body, padding: 16 }]}>
              {terms()}
            </Text>
            <SubmitButton titleText={say('I agree', 'أوافق')} onPressSubmit={close} />
          </BottomModal>
        )}
      </Opener>
      <Opener name="BottomModal fades">
        {(isOpen, close) => (
          <BottomModal visible={isOpen} name={delivery} onClose={close} modalChange={false} height="95%">
            {paragraph}
          </BottomModal>
        )}
      </Opener>
      <Opener name="NoticeSheet">
        {(isOpen, close) => (
          <NoticeSheet
            visible={isOpen}
            title={delivery}
            text={say('Someone has to be at home to take it.', 'يُرجى وجود شخص في المنزل لاستلامه.')}
            answers={[
              { title: say('Choose a time', 'اختيار موعد'), onPress: close },
              { title: say('Not now', 'ليس الآن'), onPress: close },
            ]}
            onClose={close}
          />
        )}
      </Opener>
      <Opener name="ReasonSheet">
        {(isOpen, close) => (
          <Kept initial="">
            {(chosen, keep) => (
              <ReasonSheet
                visible={isOpen}
                onClose={close}
                title={say('Why are you cancelling?', 'ما سبب الإلغاء؟')}
                text={say('Your answer helps us improve.', 'تساعدنا إجابتك على تحسين خدماتنا.')}
                reasons={[
                  { value: 'later', text: say('I need another time', 'أحتاج إلى موعد آخر') },
                  { value: 'better', text: say('I feel better', 'تحسنت حالتي') },
                ]}
                chosen={chosen}
                onChoose={keep}
                action={say('Cancel appointment', 'إلغاء الموعد')}
                onConfirm={close}
              />
            )}
          </Kept>
        )}
      </Opener>
      <Opener name="ItemSelectionBottomSheet short">
        {(isOpen, close) => (
          <Kept initial={serviceItems[1]}>
            {(chosen, keep) => (
              <ItemSelectionBottomSheet
                visible={isOpen}
                title={say('Service', 'الخدمة')}
                items={serviceItems}
                searchEnabled={false}
                selectedItemData={chosen}
                onSelect={item => {
                  keep(item);
                  close();
                }}
                onClose={close}
              />
            )}
          </Kept>
        )}
      </Opener>
      <Opener name="ItemSelectionBottomSheet searched">
        {(isOpen, close) => (
          <Kept initial={countryItems[28]}>
            {(chosen, keep) => (
              <ItemSelectionBottomSheet
                visible={isOpen}
                title={say('Nationality', 'الجنسية')}
                items={countryItems}
                selectedItemData={chosen}
                onSelect={item => {
                  keep(item);
                  close();
                }}
                onClose={close}
              />
            )}
          </Kept>
        )}
      </Opener>
      {Object.entries({ orbisk, legacy: legacyTheme }).map(([look, theme]) => (
        <Opener key={look} name={`CountryPickerBottomSheet ${look}`}>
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
        </Opener>
      ))}
      {[true, false].map(isOrders => (
        <Opener key={String(isOrders)} name={`ListViewPicker ${isOrders ? 'to confirm' : 'to choose'}`}>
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
        </Opener>
      ))}
      <Opener name="PickerAndroid">
        {(isOpen, close) => (
          <PickerAndroid visible={isOpen} wheelPickerData={services} onItemSelected={close} onClose={close} />
        )}
      </Opener>
      <Opener name="DateTimePicker">
        {(isOpen, close) => (
          <Kept initial={new Date(1987, 2, 9)}>
            {(day, keep) => (
              <>
                <Text style={typography.content_regular}>{formatDate(day, 'D MMMM YYYY')}</Text>
                <DateTimePicker
                  isVisible={isOpen}
                  selectedDate={day}
                  setMinimumDate={new Date(1900, 0, 1)}
                  setMaximumDate={new Date()}
                  onDaySelected={(chosen, cancelled) => {
                    if (!cancelled) keep(chosen);
                    close();
                  }}
                />
              </>
            )}
          </Kept>
        )}
      </Opener>
      {Object.entries({ orbisk, legacy: legacyTheme }).map(([look, theme]) => (
        <Opener key={look} name={`SwitchProfile ${look}`}>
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
        </Opener>
      ))}
      <Specimen name="BottomSheet">
        <Kept initial={false}>
          {(isShown, keep) => (
            <View style={{ height: 140, overflow: 'hidden' }}>
              <Text
                style={[typography.content_bold, { color: text.action }]}
                onPress={() => keep(!isShown)}
                testID="toggle BottomSheet"
              >
                {isShown ? say('Hide', 'إخفاء') : say('Show', 'إظهار')}
              </Text>
              <BottomSheet show={isShown} backgroundColor={legacyTheme.colors.bgColor}>
                {paragraph}
              </BottomSheet>
            </View>
          )}
        </Kept>
      </Specimen>
      <Specimen name="LinearGradientView">
        <LinearGradientView colors={[legacyTheme.colors.linkwater, legacyTheme.colors.white]}>
          {paragraph}
        </LinearGradientView>
        <LinearGradientView
          colors={legacyTheme.colors.loaderGradient}
          start={{ x: 0, y: 1 }}
          end={{ x: 1, y: 0 }}
          style={{ height: 60, borderRadius: 30 }}
        />
      </Specimen>
    </>
  );
}
