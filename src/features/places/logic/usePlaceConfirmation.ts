import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import {
  analyticsConfirmLocationSelected,
  analyticsSaveAddressDetailsError,
} from '@/base/analytics/events/addresses';
import { analyticsScreenView } from '@/base/analytics/events/pharmacyScreens';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { ERROR_TYPE } from '@/base/analytics/names/eventValues';
import {
  GA_EVENT_PAGE_TYPE_EPHARMACY,
  GA_EVENT_SCREEN_NAMES_EPHARMACY,
} from '@/base/analytics/names/pharmacyNames';
import { UPDATE_TYPE } from '@/base/constants/profiles';
import { handleErrorMessage } from '@/base/helpers/errors';
import { goBackOrHome } from '@/base/navigation/home';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { backButton } from '@/platform/backButton';
import { deviceEvents } from '@/platform/events';
import { setWholeCartShimmer } from '@/server/network/featureCommands';
import { isTransientError, type ApiError } from '@/server/network/send';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import type { SavedAddress } from '../data/addressDetails';
import { addressFields, getAddressForm, isAnyChangeHappenInAddress } from './addressForm';
import { isOnlyEditing, type LocationSelectionParams } from './addressScreenParams';
import { leaveMap } from './leaveMap';
import { saveAddress } from './saveAddress';
import { setDeliveryAddress } from './setDeliveryAddress';

/** Whether the pin has moved to another city or area, where the building and the flat number no longer apply. */
const isInOtherArea = (address: SavedAddress, other: SavedAddress) =>
  address.latLong !== other.latLong &&
  (address.cityName !== other.cityName ||
    (!!address.areaName && !!other.areaName && address.areaName !== other.areaName));

/**
 * What happens after the user has confirmed a place: the app uses it as it is, or shows a form to save it as an
 * address.
 */
export function usePlaceConfirmation(params: LocationSelectionParams) {
  const { isUpdate, addressObject } = params;
  const navigation = useNavigation();
  // This hook keeps the form's state, so that the input survives a return to the map, or a failure.
  const [initialForm, setInitialForm] = useState(() => getAddressForm(isUpdate ? addressObject : undefined));
  const [form, setForm] = useRestorableState('address', initialForm);
  const [isFormShown, setIsFormShown] = useRestorableState('form', false);
  /** The place to which the building and the flat number in the form belong. */
  const [describedPlace, setDescribedPlace] = useRestorableState(
    'described',
    isUpdate ? addressObject : undefined,
  );

  function backConfirm() {
    setIsFormShown(false);
    return true;
  }
  useEffect(() => (isFormShown ? backButton.on(backConfirm) : undefined), [isFormShown]);

  const logSaveAddressDetailsError = (error: string, errType: string = ERROR_TYPE.VALIDATION) =>
    analyticsSaveAddressDetailsError(
      { error, errType, params, addressType: isUpdate ? UPDATE_TYPE.EXISTING : UPDATE_TYPE.NEW },
      GA_TABBAR_EVENT.CATEGORY_ZEKO,
    );

  const mayBeSaved = useRef(false);
  const save = useMutation(async (place: SavedAddress) => {
    const { loggedInUser, guestUser } = store.getState().userReducer;
    store.dispatch(setWholeCartShimmer(true));
    try {
      const newAddress = {
        ...place,
        ...addressFields(form),
        userId: loggedInUser.userId || guestUser.userId,
        selected: isOnlyEditing(params) ? addressObject?.selected : true,
        id: isUpdate ? addressObject?.id : undefined,
      };
      const savedAddress = await saveAddress(newAddress, params, mayBeSaved.current);
      setInitialForm(form);
      // The user may have closed the map meanwhile.
      if (navigation.isFocused()) leaveMap(savedAddress, params);
    } catch (error) {
      store.dispatch(setWholeCartShimmer(false));
      logSaveAddressDetailsError(handleErrorMessage(error as ApiError) ?? '', ERROR_TYPE.API_ERROR);
      errorToast(error, getLocalizedText('EpharmacyAddress.deliveryLocation'));
      // Without an answer, the address may be saved anyway. The form stays open, and the next attempt checks the list
      // first.
      if (isTransientError(error as ApiError)) mayBeSaved.current = true;
      else backConfirm();
    }
  });

  const isChanged = isAnyChangeHappenInAddress(form, initialForm);
  return {
    form,
    setForm,
    /**
     * Leaving the screen would lose the user's input. While the address is being saved, the screen closes by itself.
     */
    hasUnsavedChanges: isChanged && !save.isPending,
    isFormShown,
    backConfirm,
    isUnchanged: (place: SavedAddress) =>
      !!isUpdate && place.latLong === addressObject?.latLong && !isChanged,
    isSaving: save.isPending,
    validationCompleted: save.mutateAsync,
    logSaveAddressDetailsError,
    confirmLocation(place: SavedAddress) {
      analyticsConfirmLocationSelected(params, GA_TABBAR_EVENT.CATEGORY_ZEKO);
      if (params.isLogged && params.isFullAddressMandatory) {
        analyticsScreenView(
          GA_EVENT_SCREEN_NAMES_EPHARMACY.ADDRESS_DETAILS,
          GA_EVENT_PAGE_TYPE_EPHARMACY.ADDRESS_DETAILS,
        );
        if (describedPlace && isInOtherArea(describedPlace, place))
          setForm({ ...form, buildingName: '', flatNumber: '', landmark: '' });
        setDescribedPlace(place);
        return setIsFormShown(true);
      }
      void setDeliveryAddress(place).then(() => {
        deviceEvents.emit('ResetOffersPage');
        deviceEvents.emit('refreshPageAfterLocationUpdate', place);
      });
      goBackOrHome();
    },
  };
}
