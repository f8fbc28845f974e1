import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { setWholeCartShimmer } from '@/server/network/featureCommands';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { isTransientError, type ApiError } from '@/server/network/send';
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
import { store } from '@/base/store/handle';
import { getLocalizedText } from '@/base/texts/text';
import { backButton } from '@/platform/backButton';
import { deviceEvents } from '@/platform/events';
import type { SavedAddress } from '../data/addressDetails';
import { addressFields, formOf, isAnyChangeHappenInAddress } from './addressForm';
import { deliverTo } from './deliverTo';
import { isCorrection, type LocationSelectionParams } from './journey';
import { leaveMap } from './leaveMap';
import { saveAddress } from './saveAddress';

/** Another city, or another part of it, has neither this building nor this flat. */
const isElsewhere = (one: SavedAddress, other: SavedAddress) =>
  one.latLong !== other.latLong &&
  (one.cityName !== other.cityName ||
    (!!one.areaName && !!other.areaName && one.areaName !== other.areaName));

/** What happens with a place once the person has confirmed it: it is taken as it is, or becomes a saved address. */
export function useConfirmation(params: LocationSelectionParams) {
  const { isUpdate, addressObject } = params;
  const navigation = useNavigation();
  // Kept here and not in the form, so that it survives a way back to the map, or a failure.
  const [first, setFirst] = useState(() => formOf(isUpdate ? addressObject : undefined));
  const [form, setForm] = useRestorableState('address', first);
  const [isFormShown, setIsFormShown] = useRestorableState('form', false);
  /** Where the door is that the form describes. */
  const [described, setDescribed] = useRestorableState('described', isUpdate ? addressObject : undefined);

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
      const wanted = {
        ...place,
        ...addressFields(form),
        userId: loggedInUser.userId || guestUser.userId,
        selected: isCorrection(params) ? addressObject?.selected : true,
        id: isUpdate ? addressObject?.id : undefined,
      };
      const address = await saveAddress(wanted, params, mayBeSaved.current);
      setFirst(form);
      // Only if the map is still open.
      if (navigation.isFocused()) leaveMap(address, params);
    } catch (error) {
      store.dispatch(setWholeCartShimmer(false));
      logSaveAddressDetailsError(handleErrorMessage(error as ApiError) ?? '', ERROR_TYPE.API_ERROR);
      errorToast(error, getLocalizedText('EpharmacyAddress.deliveryLocation'));
      // Without an answer it may be saved all the same. The form stays, and the next press finds out.
      if (isTransientError(error as ApiError)) mayBeSaved.current = true;
      else backConfirm();
    }
  });

  const isChanged = isAnyChangeHappenInAddress(form, first);
  return {
    form,
    setForm,
    /** Leaving loses what somebody has entered. Once it is saved, the page closes by itself. */
    isUnfinished: isChanged && !save.isPending,
    isFormShown,
    backConfirm,
    isUnchanged: (place: SavedAddress) =>
      !!isUpdate && place.latLong === addressObject?.latLong && !isChanged,
    isSaving: save.isPending,
    validationCompleted: save.mutate,
    logSaveAddressDetailsError,
    confirmLocation(place: SavedAddress) {
      analyticsConfirmLocationSelected(params, GA_TABBAR_EVENT.CATEGORY_ZEKO);
      if (params.isLogged && params.isFullAddressMandatory) {
        analyticsScreenView(
          GA_EVENT_SCREEN_NAMES_EPHARMACY.ADDRESS_DETAILS,
          GA_EVENT_PAGE_TYPE_EPHARMACY.ADDRESS_DETAILS,
        );
        if (described && isElsewhere(described, place))
          setForm({ ...form, buildingName: '', flatNumber: '', landmark: '' });
        setDescribed(place);
        return setIsFormShown(true);
      }
      void deliverTo(place).then(() => {
        deviceEvents.emit('ResetOffersPage');
        deviceEvents.emit('refreshPageAfterLocationUpdate', place);
      });
      goBackOrHome();
    },
  };
}
