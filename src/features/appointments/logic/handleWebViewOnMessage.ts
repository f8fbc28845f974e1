import { getExtension } from '@/base/helpers/fhir';
import { StackActions, type NavigationAction } from '@react-navigation/native';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { WEBVIEW_EVENTS } from '@/base/constants/websites';
import { getParticipant } from '@/base/helpers/appointmentRecord';
import { isRecord, parseJSON } from '@/base/helpers/json';
import { openWebAddress } from '@/base/helpers/linksOpen';
import { openHome } from '@/base/navigation/home';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { accountHolderId } from '@/base/store/patient';
import { rememberVisit } from '@/features/pharmacy/data/endedVisit';
import { isExternalPage } from '@/server/links/address';
import type { WebviewParams } from '../params';

/** The page that speaks. Others may lie over it by now. */
interface CallPage {
  key: string;
  params: WebviewParams;
}

/** Closes or replaces one page, wherever it lies, and leaves all others alone. */
const actOn = (page: string, action: NavigationAction) =>
  navigationRef.dispatch({ ...action, source: page, target: navigationRef.getRootState()!.key });

/** The visit's own page if the call was entered from there: it lies under it as it was before. */
function pageUnder(call: string, id: string) {
  const { routes } = navigationRef.getRootState()!;
  const under = routes[routes.findIndex(({ key }) => key === call) - 1];
  const isItsOwn =
    under?.name === 'MyAppointmentsDetails' && (under.params as { id?: string } | undefined)?.id === id;
  return isItsOwn ? under.key : undefined;
}

/** The call is over. Nobody comes back to the page of it, nor to what the visit looked like before. */
function showVisit({ key, params: { appoitmentDetail, doctorDetail, serviceType, isCDM } }: CallPage) {
  if (!appoitmentDetail?.id) return;
  const under = pageUnder(key, appoitmentDetail.id);
  if (under) actOn(key, StackActions.pop());
  actOn(
    under ?? key,
    StackActions.replace('MyAppointmentsDetails', {
      id: appoitmentDetail.id,
      serviceType,
      selectedAppoinmentType: APPOINTMENT_TYPE.PAST,
      isFromPostConsultation: true,
      encounterId: getExtension(appoitmentDetail.extension, 'encounterId') ?? '',
      doctorDetail,
      callEndTime: new Date().toISOString(),
      isPresent: true,
      isCDM,
    }),
  );
}

const WEIGHT_VISIT = 'MounjaroAppointmentSummary';
interface WeightVisit {
  appointmentId: string;
  itemIds: string;
}

/** Whoever closes the page that follows finds it again. */
function showWeightVisit(
  visit: WeightVisit,
  replace: (name: typeof WEIGHT_VISIT, params: WeightVisit) => void,
) {
  rememberVisit(visit);
  replace(WEIGHT_VISIT, visit);
}

interface Consulted {
  navigation?: { replace: (name: string, params: object) => void };
  appointmentId: string;
  route: { params: { itemIds: string } };
}

/**
 * A consultation about somebody's weight is over: its page gives way to what comes of it.
 *
 * @public
 */
export function navigateToMounjaroPostConsultation(props?: Consulted) {
  if (!props?.navigation) return;
  const { navigation, appointmentId, route } = props;
  showWeightVisit({ appointmentId, itemIds: route.params.itemIds }, (...to) => navigation.replace(...to));
}

/** Does what a page of the consultation website asks for. */
export function handleWebViewOnMessage(text: string, page: CallPage, showBar: (isShown: boolean) => void) {
  const { params } = page;
  if (text === WEBVIEW_EVENTS.SHOW_NAVBAR) return showBar(true);
  if (text === WEBVIEW_EVENTS.HIDE_NAVBAR) return showBar(false);
  if (text === WEBVIEW_EVENTS.CALl_END) return showVisit(page);
  if (text === WEBVIEW_EVENTS.ADDRESS_CLOSED) {
    // Nobody comes back to this page.
    openHome();
    return navigationRef.navigate('MyAppointmentsListing', { isFromBookings: true });
  }

  // The page leads somewhere else, which is no place for a visit.
  if (isExternalPage(text)) return void openWebAddress(text);

  const wish = parseJSON(text);
  if (!isRecord(wish)) return;
  if (wish.isFromMounjaro && isRoute(WEIGHT_VISIT)) {
    const visit = { appointmentId: String(wish.appointmentId ?? ''), itemIds: params.itemIds ?? '' };
    showWeightVisit(visit, (...to) => actOn(page.key, StackActions.replace(...to)));
  }
  // The questions are the account holder's: answers given at a relative's visit would stand in the wrong record.
  const patient = getParticipant(params.appoitmentDetail, 'Patient')?.reference;
  if (patient && patient !== accountHolderId(store.getState())) return;
  const wantsHealthProfile = [
    WEBVIEW_EVENTS.HEALTH_PROFILE_CREATE,
    WEBVIEW_EVENTS.HEALTH_PROFILE_PARTIAL,
  ].some(type => type === wish.hpTypeValue);
  if (wantsHealthProfile && isRoute('OnboardingWizardAT')) {
    const { consultationTime: timerInput, summary } = wish;
    navigationRef.navigate('OnboardingWizardAT', { ...params, timerInput, summary });
  }
}
