import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { capitalizeName } from '@/base/helpers/capitals';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { goBackOrHome } from '@/base/navigation/home';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { SectionError } from '@/components/screen/SectionError';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { Section } from '@/components/screen/Section';
import { CloseButtonId } from '@/components/sheets/closeButtonId';
import { AmountBar } from '@/features/payment/shared/AmountBar';
import { CompleteProfileHomecare } from '@/features/person/shared/CompleteProfileHomecare';
import { PatientPicker } from '@/features/person/shared/PatientPicker';
import { wholeAddress } from '@/features/places/shared/addressText';
import { Disclaimer } from '@/features/pharmacy/shared/Disclaimer';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { successToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';
import { nameOf } from '@/server/session/profileEntry';
import { Cover } from '../../components/Cover';
import { readCareCart } from '../../shared/careCart';
import { BeingBooked } from '../components/BeingBooked';
import { CartLine } from '../components/CartLine';
import { CartTimes } from '../components/CartTimes';
import { LostSheet } from '../components/LostSheet';
import { PatientSheet } from '../components/PatientSheet';
import { VisitAddress } from '../components/VisitAddress';
import { useAddressChange } from '../logic/useAddressChange';
import { useCartChanges } from '../logic/useCartChanges';
import { useCartCheckout } from '../logic/useCartCheckout';
import { useVisitGroups } from '../logic/useVisitGroups';
import { useVisitPatient } from '../logic/useVisitPatient';

const { HC_CART } = HomecareAutomationIds;
const sheetIDs = {
  choice: HC_CART.PROFILE_VIEW,
  adding: { sheet: HC_CART.ADD_MEMBER_VIEW, button: HC_CART.ADD_MEMBER_VIEW_BUTTON },
};

function Cart() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const read = useQuery({}, async () => (await readCareCart()) ?? null);
  useOnReturn(read.refetch);
  const person = useVisitPatient();
  const cart = useVisitGroups(person.patient?.id);
  const checkout = useCartCheckout(cart, person);
  const address = useAddressChange(cart, read.refetch);
  const changes = useCartChanges();
  const nameInFamily = useFamilyMemberName();
  const { scroll, at, scrollToField } = useScrollToField<'time' | 'address'>();
  const { lines, beingBooked, missing, details } = cart;
  // Without a service that is offered here there is nothing to pay.
  const canBook = cart.bookable.length > 0 && !cart.mustWait;
  const { patient } = person;
  const lost = lines.filter(({ productId }) => address.lost.includes(String(productId)));

  return (
    <Screen
      automation={HC_CART.SCROLL_VIEW}
      scroller={scroll}
      header={<WithIconsContainer title={t('HomecareCart.myServices')} handleNavigation={goBackOrHome} />}
      style={styles.content}
      cover={<Cover visible={checkout.isHolding} />}
      footer={
        canBook && (
          <>
            <Disclaimer name="homecareDisclaimer" />
            <AmountBar
              label={t('HomecareCheckout.total')}
              amount={cart.total}
              title={t(checkout.takesSeveral ? 'HomecareCart.bookseprateSlotBtn' : 'MultiDateCart.checkout')}
              isDisabled={!checkout.canGoOn}
              automation={HC_CART.CHECKOUT_BUTTON}
              onPress={() => void checkout.checkOut().then(scrollToField)}
            />
          </>
        )
      }
    >
      <QueryBody
        query={read}
        isEmpty={() => !lines.length && !beingBooked.length}
        empty={
          <PlaceholderView
            image={PharmacyImages.EMPTY_LIST}
            title={t('CareCart.empty')}
            description={t('CareCart.emptyText')}
            enableButton
            buttonTitle={t('HomecareCart.emptyCartButton')}
            ids={{ button: HC_CART.CLICK_EXPLORE_EMPTY_CART }}
            onPressButton={() => navigate('Explore')}
          />
        }
      >
        {() => (
          <>
            {!person.isGuest && (
              <>
                <View style={styles.patient} {...renderAutomationIDs(HC_CART.CHANGE_PROFILE_VIEW)}>
                  <PatientPicker
                    label={t('UserCard.patient')}
                    patient={patient}
                    addedFrom={{ isFromBookingFlow: true }}
                    onChoose={person.choose}
                    ids={sheetIDs}
                  />
                  {lines.length > 1 && patient && (
                    <SensitiveView>
                      <Text style={styles.note}>
                        {t('CareCart.allFor', {
                          name: nameInFamily({ id: patient.id, name: capitalizeName(nameOf(patient)) }),
                        })}
                      </Text>
                    </SensitiveView>
                  )}
                </View>
                <View {...at('address')}>
                  <VisitAddress
                    delivery={checkout.delivery}
                    isLacking={checkout.lacks.address}
                    onChange={address.change}
                    onAdd={address.add}
                  />
                </View>
              </>
            )}
            {beingBooked.map(paid => (
              <BeingBooked key={paid.payment.thing.id} {...paid} />
            ))}
            {lines.length > 0 && (
              <Section title={t('HomecareCart.service')}>
                {lines.map(line => (
                  <CartLine
                    key={line.entryNo}
                    line={line}
                    isMissing={missing.includes(String(line.productId))}
                    isSaved={changes.isSaved(line)}
                    isBusy={changes.isBusy}
                    onRemove={() => changes.remove(line)}
                    onSave={() => changes.save(line)}
                    onUnsave={() => changes.unsave(line)}
                  />
                ))}
                {!!details.error && !details.data && (
                  <SectionError
                    message={t('CareCart.needsUnread')}
                    isLoading={details.isLoading}
                    onRetry={details.refetch}
                  />
                )}
                {cart.mustWait && <Text style={styles.note}>{t('CareCart.later')}</Text>}
              </Section>
            )}
            {canBook && (
              <QueryBody query={cart.read}>
                {() => (
                  <View {...at('time')}>
                    <CartTimes
                      cart={cart}
                      checkout={checkout}
                      onBookApart={() => void checkout.bookApart().then(scrollToField)}
                    />
                  </View>
                )}
              </QueryBody>
            )}
          </>
        )}
      </QueryBody>
      {lost.length > 0 && (
        <LostSheet
          lines={lost}
          onCancel={address.goBack}
          onProceed={() => {
            address.accept();
            changes.removeLost(lost);
          }}
        />
      )}
      {checkout.hasProfileForm && (
        <CompleteProfileHomecare
          visible={checkout.asked === 'profile'}
          isFromHomecare
          onClose={checkout.close}
          refreshWhenCompletedProfile={() => successToast(t('HomecareCart.completeProfilemessage'))}
        />
      )}
      {checkout.asked === 'patient' && patient && checkout.delivery.address && (
        <PatientSheet
          patient={patient}
          address={wholeAddress(checkout.delivery.address)}
          services={lines
            .filter(({ productId }) => !missing.includes(String(productId)))
            .map(({ details, productName = '' }) => details?.name ?? productName)}
          onConfirm={checkout.confirm}
          onClose={checkout.close}
        />
      )}
    </Screen>
  );
}

/** The services that somebody wants at home: for whom, where and when. */
export const CareCart = () => (
  <CloseButtonId value={HC_CART.BOTTOM_CLOSE_BUTTON}>
    <Cart />
  </CloseButtonId>
);

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { gap: 24 },
    patient: { gap: 12 },
    note: { ...typography.subhead_regular, color: text.text_body },
  });
