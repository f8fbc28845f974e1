import { useNavigation } from '@react-navigation/native';
import type { Appointment } from 'fhir/r4';
import { useState } from 'react';
import { PAYER_TYPE } from '@/base/constants/payments';
import { UPDATE_TYPE } from '@/base/constants/profiles';
import { getExtension, withExtension } from '@/base/helpers/fhir';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import { getLocalizedText } from '@/base/texts/text';
import { getPatientsAllInsurance, type Coverage } from '@/features/payment/data/insurance';
import { sendRequest } from '@/server/network/sendRequest';
import { errorMessageToast, errorToast, successToast } from '@/server/network/toasts';
import type { InsuranceEntry } from '../../shared/choice';
import { getExpiryBefore, getInstantVisitCover, isSameCard, toCards } from '../../shared/insurance';
import { canPay, isPending, isRefused } from './insuranceRules';
import type { CheckoutParams } from './params';
import { useAwaitedCard } from './useAwaitedCard';
import { chosenFacility } from './visit';

const { INSURANCE, SELF_PAY } = PAYER_TYPE;
export type PayerType = (typeof PAYER_TYPE)[keyof typeof PAYER_TYPE];

interface Options {
  /** When the visit begins. */
  start: string;
  /** Set for instant visits: a card that is still being checked can't pay. */
  needsValidCard?: boolean;
  onChange: () => void;
  /** Called when another card is chosen. */
  onCardChosen?: (card: InsuranceEntry) => void;
}

type Payer = ReturnType<typeof usePayer>;

/**
 * Applies the answer with the price. If the answer says that the patient pays, the insurance card doesn't pay for this
 * visit, even if the card's own record says so.
 */
export function applyPriceAnswer(payer: Payer, charges?: Appointment): Payer {
  const { isInsured, canPay: mayPay, card } = payer;
  if (!isInsured || !mayPay || !card || getExtension(charges?.extension, 'payerType') !== SELF_PAY.key)
    return payer;
  const { resource } = card;
  const extension = withExtension(resource.extension, 'isInsuranceCovered', false);
  const refused = { ...card, resource: { ...resource, extension } };
  const cards = payer.cards.map(entry => (isSameCard(entry, card) ? refused : entry));
  return { ...payer, card: refused, cards, canPay: false };
}

/** Who pays: the patient, or one of their insurance cards. */
export function usePayer(
  params: CheckoutParams,
  mode: 'Online' | 'In-Person',
  { start, needsValidCard = false, onChange, onCardChosen }: Options,
) {
  const navigation = useNavigation();
  const { defaultInsurance, selectedProfile, selectedClinic, doctorDetails } = params;
  const initialType = params.payerType === INSURANCE.key ? INSURANCE : SELF_PAY;
  // Until the user chooses, the parameters decide who pays. They change with the doctor and the clinic.
  const [chosenKey, chooseKey] = useRestorableState<string>('payer');
  const type: PayerType = [INSURANCE, SELF_PAY].find(({ key }) => key === chosenKey) ?? initialType;
  const [cards, setCards] = useState(params.allInsurance ?? []);
  const [chosenCard, setCard] = useRestorableState<InsuranceEntry | null>('card');
  const card = chosenCard === undefined ? (defaultInsurance ?? null) : chosenCard;
  const isInsured = type === INSURANCE;
  // When the doctor or the clinic changes, the cards come with new information about who pays.
  const [previousInsurance, setPreviousInsurance] = useState(params.allInsurance);
  if (previousInsurance !== params.allInsurance) {
    const { allInsurance = [] } = params;
    setPreviousInsurance(params.allInsurance);
    setCards(allInsurance);
    setCard(allInsurance.find(entry => isSameCard(entry, chosenCard)));
  }
  const isUsable = canPay({
    card,
    defaultCard: defaultInsurance,
    isDefaultCovered: !!params.isDefaultInsuranceConvered,
  });

  const cardsQuery = {
    patient: selectedProfile.resource.id,
    practitioner: doctorDetails.id,
    appointmentMode: mode,
    // For quick bookings, pages outside this repository pass the clinic only together with the chosen time.
    facilityId: selectedClinic?.facilityId ?? params.selectedData?.facilityId,
  };
  // An instant visit can only be booked once the card is checked.
  const isAwaited = needsValidCard && isInsured && isPending(card);
  useAwaitedCard(isAwaited ? card?.resource.id : undefined, cardsQuery, newCards => {
    setCards(newCards);
    setCard(newCards.find(entry => isSameCard(entry, card)) ?? getInstantVisitCover(newCards).card ?? null);
  });

  /** Reads the cards again and selects the added one. */
  async function callInsuranceApi(added?: Coverage) {
    try {
      const { entry = [] } = await sendRequest(getPatientsAllInsurance, { params: cardsQuery });
      onChange();
      setCard(entry.find(({ resource }) => resource.id === added?.id) ?? entry[0] ?? null);
      if (!entry.length) return errorMessageToast(getLocalizedText('ErrorComponent.errroMessage'));
      setCards(toCards(entry));
      successToast(getLocalizedText('BookAppointment.AddInsuranceSuccessfully'));
    } catch (error) {
      errorToast(error);
    }
  }

  const refreshInsuranceList = useScreenCallback('added card', callInsuranceApi);
  function selectCard(newCard: InsuranceEntry) {
    if (!isSameCard(newCard, card)) onChange();
    setCard(newCard);
  }
  const onInsuranceSelect = useScreenCallback('card', selectCard);

  return {
    patient: selectedProfile.resource,
    type,
    /** Some specialities aren't paid by any insurance. Then the patient has nothing to choose. */
    types: params.isThisSpecialityAllowed === false ? [type] : [SELF_PAY, INSURANCE],
    cards,
    card,
    isInsured,
    canPay: !isInsured || (isUsable && !(needsValidCard && (isPending(card) || isRefused(card!)))),
    needsValidCard,
    isCardPending: isPending(card),
    /** The last day of a card that expires before the visit. */
    endsOn: params.isThisSpecialityAllowed === false ? undefined : getExpiryBefore(card, start),
    /** The insurance has to pay, but the patient has no card. */
    needsCard: isInsured && !card,
    /** The patient has chosen to pay. False if they only have to pay because their cards couldn't be read. */
    paysThemselves: chosenKey
      ? type === SELF_PAY
      : !!params.isNoServiceCoveredOptionSelected && cards.length > 0,
    /**
     * Whether the previous screen has requested the price for this payer and card, and the insurer hasn't answered since.
     */
    isUnchanged:
      type === initialType &&
      (!isInsured || (isSameCard(card, defaultInsurance) && isPending(card) === isPending(defaultInsurance))),
    choose(newType: PayerType) {
      if (newType !== type) onChange();
      chooseKey(newType.key);
    },
    changeCard: () =>
      navigation.navigate('SelectInsuranceProvider', {
        selectedInsurance: card,
        allUserInsurance: cards,
        from: getLocalizedText('BookAppointment.BookAppointmentHeader'),
        onInsuranceSelect(newCard: InsuranceEntry) {
          selectCard(newCard);
          onCardChosen?.(newCard);
        },
      }),
    /** Opens the list of all cards for this visit, with the button that adds one. */
    findCard: () =>
      navigation.navigate('AddInsuranceManually', {
        selectedProfile,
        doctorDetails,
        selectedClinic: { qmxId: chosenFacility(params)?.qmxId ?? selectedClinic?.facilityId },
        selectedConsultationType: { value: mode },
        refreshInsuranceList,
        onInsuranceSelect,
      }),
    addCard: () =>
      navigation.navigate('AddInsurance', {
        refreshInsuranceList,
        from: 'AddInsuranceManually',
        selectedProfile,
        consultationType: mode,
        shouldBack: true,
        screenName: 'appointment checkout',
        pageType: 'checkout page',
        ...(cards.length && { type: UPDATE_TYPE.NEW }),
      }),
  };
}
