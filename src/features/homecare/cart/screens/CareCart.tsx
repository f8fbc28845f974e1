/*
 * Shows the homecare cart and leads from it to checkout. The chosen patient feeds the visit
 * groups, and patient and groups together feed the checkout, whose state then decides about the
 * cover, the footer button and the open sheet. The cart query, through QueryBody, governs when the
 * content or the empty placeholder appears, although the lines themselves come from
 * useVisitGroups. A change of address runs through a hook of its own and can bring up a sheet with
 * the services that it makes unavailable.
 */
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
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { Section } from '@/components/screen/Section';
import { SectionError } from '@/components/screen/SectionError';
import { CloseButtonId } from '@/components/sheets/closeButtonId';
import { AmountBar } from '@/features/payment/shared/AmountBar';
import { CompleteProfileHomecare } from '@/features/person/shared/CompleteProfileHomecare';
import { PatientPicker } from '@/features/person/shared/PatientPicker';
import { Disclaimer } from '@/features/pharmacy/shared/Disclaimer';
import { fullAddress } from '@/features/places/shared/addressText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { successToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';
import { nameOf } from '@/server/session/profileEntry';
import { BusyCover } from '../../components/BusyCover';
import { readCareCart } from '../../shared/careCart';
import { CartLine } from '../components/CartLine';
import { CartTimes } from '../components/CartTimes';
import { PatientConfirmationSheet } from '../components/PatientConfirmationSheet';
import { ServicesBeingBooked } from '../components/ServicesBeingBooked';
import { UnavailableServicesSheet } from '../components/UnavailableServicesSheet';
import { VisitAddress } from '../components/VisitAddress';
import { useAddressChange } from '../logic/useAddressChange';
import { useCartChanges } from '../logic/useCartChanges';
import { useCartCheckout } from '../logic/useCartCheckout';
import { useVisitGroups } from '../logic/useVisitGroups';
import { useVisitPatient } from '../logic/useVisitPatient';

const { HC_CART } = HomecareAutomationIds;
/**
 * Kept outside the component, so PatientPicker gets the same object on each render.
 */
const sheetIDs = {
  list: HC_CART.PROFILE_VIEW,
  addMember: { sheet: HC_CART.ADD_MEMBER_VIEW, button: HC_CART.ADD_MEMBER_VIEW_BUTTON },
};

/**
 * CareCart wraps this component, so whatever is rendered here, sheets included, lies inside
 * CloseButtonId.
 */
function Cart() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  // A nullish answer becomes null, so a cart that isn't there is still a definite result. The
  // screen uses this query for its state and its refetch, not for its data: isEmpty looks at lines
  // and beingBooked instead.
  const query = useQuery({}, async () => (await readCareCart()) ?? null);
  useOnReturn(query.refetch);
  const visitPatient = useVisitPatient();
  // Patient, groups and checkout build on each other, so these hooks must stay in this order.
  // Without a patient, the id is passed as undefined.
  const cart = useVisitGroups(visitPatient.patient?.id);
  // checkOut and bookSeparately return promises whose result goes straight to scrollToField, so it
  // has to be something that function accepts. openSheet holds one value at a time, so the profile
  // form and the patient confirmation are never visible together.
  const checkout = useCartCheckout(cart, visitPatient);
  const address = useAddressChange(cart, query.refetch);
  // isBusy is one flag for the whole list: when it is set, each line is shown as busy, not just
  // the one being changed.
  const changes = useCartChanges();
  const getFamilyMemberName = useFamilyMemberName();
  // The views behind these names come and go: 'address' isn't rendered for guests, and 'time'
  // needs canBook as well as the content of groupsQuery.
  const { scroll, getFieldProps, scrollToField } = useScrollToField<'time' | 'address'>();
  // unavailableIds is searched with strings, so a productId of 12 has to become '12' before the
  // lookup. Lines found there stay in the list, marked as missing, but their names are left out of
  // the confirmation sheet. With no lines but one group in beingBooked, the cart doesn't count as
  // empty.
  const { lines, beingBooked, unavailableIds, details } = cart;
  // If no service is offered at this address, there is nothing to pay.
  const canBook = cart.bookable.length > 0 && !cart.mustWait;
  const { patient } = visitPatient;
  // Just the lines hit by a change of address, whereas unavailableIds marks lines in the list.
  // With newlyUnavailableIds ['7'] and lines for products 5 and 7, the result is the line for 7
  // and the sheet opens; without a match, the sheet isn't rendered.
  const unavailableItems = lines.filter(({ productId }) =>
    address.newlyUnavailableIds.includes(String(productId)),
  );

  // canBook governs both the footer and the time section, so there is no checkout bar without a
  // bookable service. The note that names the patient needs at least two lines. A failed details
  // request shows its error only while there is no data, so details that were read earlier stay in
  // use. For the confirmation sheet, openSheet alone isn't enough: patient and address must be
  // there too.
  return (
    <Screen
      automation={HC_CART.SCROLL_VIEW}
      scrollViewRef={scroll}
      header={<WithIconsContainer title={t('HomecareCart.myServices')} handleNavigation={goBackOrHome} />}
      style={styles.content}
      cover={<BusyCover visible={checkout.isHolding} />}
      footer={
        canBook && (
          <>
            <Disclaimer name="homecareDisclaimer" />
            <AmountBar
              label={t('HomecareCheckout.total')}
              amount={cart.total}
              title={t(
                checkout.needsSeveralVisits ? 'HomecareCart.bookseprateSlotBtn' : 'MultiDateCart.checkout',
              )}
              isDisabled={!checkout.canContinue}
              automationId={HC_CART.CHECKOUT_BUTTON}
              onPress={() => void checkout.checkOut().then(scrollToField)}
            />
          </>
        )
      }
    >
      <QueryBody
        query={query}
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
            {!visitPatient.isGuest && (
              <>
                <View style={styles.patient} {...renderAutomationIDs(HC_CART.CHANGE_PROFILE_VIEW)}>
                  <PatientPicker
                    label={t('UserCard.patient')}
                    patient={patient}
                    addMemberContext={{ isFromBookingFlow: true }}
                    onChoose={visitPatient.choose}
                    automationIds={sheetIDs}
                  />
                  {lines.length > 1 && patient && (
                    <SensitiveView>
                      <Text style={styles.note}>
                        {t('CareCart.allFor', {
                          name: getFamilyMemberName({
                            id: patient.id,
                            name: capitalizeName(nameOf(patient)),
                          }),
                        })}
                      </Text>
                    </SensitiveView>
                  )}
                </View>
                <View {...getFieldProps('address')}>
                  <VisitAddress
                    delivery={checkout.delivery}
                    isMissing={checkout.missing.address}
                    onChange={address.change}
                    onAdd={address.add}
                  />
                </View>
              </>
            )}
            {beingBooked.map(group => (
              <ServicesBeingBooked key={group.payment.order.id} {...group} />
            ))}
            {lines.length > 0 && (
              <Section title={t('HomecareCart.service')}>
                {lines.map(line => (
                  <CartLine
                    key={line.entryNo}
                    line={line}
                    isMissing={unavailableIds.includes(String(line.productId))}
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
                    isLoading={details.isFetching}
                    onRetry={details.refetch}
                  />
                )}
                {cart.mustWait && <Text style={styles.note}>{t('CareCart.later')}</Text>}
              </Section>
            )}
            {canBook && (
              <QueryBody query={cart.groupsQuery}>
                {() => (
                  <View {...getFieldProps('time')}>
                    <CartTimes
                      cart={cart}
                      checkout={checkout}
                      onBookSeparately={() => void checkout.bookSeparately().then(scrollToField)}
                    />
                  </View>
                )}
              </QueryBody>
            )}
          </>
        )}
      </QueryBody>
      {unavailableItems.length > 0 && (
        <UnavailableServicesSheet
          lines={unavailableItems}
          onCancel={address.goBack}
          onProceed={() => {
            // The new address is accepted first, then the listed lines are removed.
            // unavailableItems is the array of this render, so the removal still gets the full
            // list if accepting empties newlyUnavailableIds.
            address.accept();
            changes.removeUnavailable(unavailableItems);
          }}
        />
      )}
      {checkout.hasProfileForm && (
        <CompleteProfileHomecare
          visible={checkout.openSheet === 'profile'}
          isFromHomecare
          onClose={checkout.close}
          refreshWhenCompletedProfile={() => successToast(t('HomecareCart.completeProfilemessage'))}
        />
      )}
      {checkout.openSheet === 'patient' && patient && checkout.delivery.address && (
        <PatientConfirmationSheet
          patient={patient}
          address={fullAddress(checkout.delivery.address)}
          services={lines
            .filter(({ productId }) => !unavailableIds.includes(String(productId)))
            .map(({ details, productName = '' }) => details?.name ?? productName)}
          onConfirm={checkout.confirm}
          onClose={checkout.close}
        />
      )}
    </Screen>
  );
}

/** The cart of services at home: for whom, where and when. */
export const CareCart = () => (
  <CloseButtonId value={HC_CART.BOTTOM_CLOSE_BUTTON}>
    <Cart />
  </CloseButtonId>
);

/**
 * Called with the current theme on each render, so the styles follow a change of theme.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { gap: 24 },
    patient: { gap: 12 },
    note: { ...typography.subhead_regular, color: text.text_body },
  });
