import { StackActions, type NavigationAction } from '@react-navigation/native';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { WEBVIEW_EVENTS } from '@/base/constants/websites';
import { getParticipant } from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import { isSameId } from '@/base/helpers/ids';
import { isRecord, parseJSON } from '@/base/helpers/json';
import { openWebAddress } from '@/base/helpers/linksOpen';
import { openHome } from '@/base/navigation/home';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { accountHolderId } from '@/base/store/patient';
import { store } from '@/base/store/store';
import { rememberVisit } from '@/features/pharmacy/data/endedVisit';
import { isExternalPage } from '@/server/links/address';
import type { WebviewParams } from '../params';

/** The web page that has sent the message. Other screens may cover it by now. */
interface CallPage {
  key: string;
  params: WebviewParams;
}

/** Closes or replaces one screen, wherever it is in the stack, and leaves all others unchanged. */
const dispatchTo = (routeKey: string, action: NavigationAction) =>
  navigationRef.dispatch({ ...action, source: routeKey, target: navigationRef.getRootState()!.key });

/** The key of the visit's own screen, if the call was opened from there: it is still below the call, with old data. */
function findVisitBelow(callKey: string, id: string) {
  const { routes } = navigationRef.getRootState()!;
  const routeBelow = routes[routes.findIndex(({ key }) => key === callKey) - 1];
  const isSameVisit =
    routeBelow?.name === 'MyAppointmentsDetails' &&
    (routeBelow.params as { id?: string } | undefined)?.id === id;
  return isSameVisit ? routeBelow.key : undefined;
}

/** Shows the visit after its call. Neither the call nor the previous screen of the visit remains in the stack. */
function showVisit({ key, params: { appoitmentDetail, doctorDetail, serviceType, isCDM } }: CallPage) {
  if (!appoitmentDetail?.id) return;
  const visitKey = findVisitBelow(key, appoitmentDetail.id);
  if (visitKey) dispatchTo(key, StackActions.pop());
  dispatchTo(
    visitKey ?? key,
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

const WEIGHT_LOSS_VISIT = 'MounjaroAppointmentSummary';
interface WeightLossVisit {
  appointmentId: string;
  itemIds: string;
}

/** Opens the summary of a weight-loss visit, and stores the visit so that the patient can find it again later. */
function showWeightLossVisit(
  visit: WeightLossVisit,
  replace: (name: typeof WEIGHT_LOSS_VISIT, params: WeightLossVisit) => void,
) {
  rememberVisit(visit);
  replace(WEIGHT_LOSS_VISIT, visit);
}

interface FinishedConsultation {
  navigation?: { replace: (name: string, params: object) => void };
  appointmentId: string;
  route: { params: { itemIds: string } };
}

/**
 * Replaces the web page of a finished weight-loss consultation with its summary.
 *
 * @public
 */
export function navigateToMounjaroPostConsultation(props?: FinishedConsultation) {
  if (!props?.navigation) return;
  const { navigation, appointmentId, route } = props;
  showWeightLossVisit({ appointmentId, itemIds: route.params.itemIds }, (...to) => navigation.replace(...to));
}

/** Carries out the commands of the consultation's web page. */
export function handleWebViewOnMessage(text: string, page: CallPage, showBar: (isShown: boolean) => void) {
  const { params } = page;
  if (text === WEBVIEW_EVENTS.SHOW_NAVBAR) return showBar(true);
  if (text === WEBVIEW_EVENTS.HIDE_NAVBAR) return showBar(false);
  if (text === WEBVIEW_EVENTS.CALl_END) return showVisit(page);
  if (text === WEBVIEW_EVENTS.ADDRESS_CLOSED) {
    // Goes home first, so that the user can't return to this page.
    openHome();
    return navigationRef.navigate('MyAppointmentsListing', { isFromBookings: true });
  }

  // The page opens another website, which mustn't replace the visit.
  if (isExternalPage(text)) return void openWebAddress(text);

  const message = parseJSON(text);
  if (!isRecord(message)) return;
  if (message.isFromMounjaro && isRoute(WEIGHT_LOSS_VISIT)) {
    const visit = { appointmentId: String(message.appointmentId ?? ''), itemIds: params.itemIds ?? '' };
    showWeightLossVisit(visit, (...to) => dispatchTo(page.key, StackActions.replace(...to)));
  }
  // The questions are about the account holder. After a relative's visit, the answers would be stored in the wrong
  // record.
  const patient = getParticipant(params.appoitmentDetail, 'Patient')?.reference;
  if (patient && !isSameId(patient, accountHolderId(store.getState()))) return;
  const wantsHealthProfile = [
    WEBVIEW_EVENTS.HEALTH_PROFILE_CREATE,
    WEBVIEW_EVENTS.HEALTH_PROFILE_PARTIAL,
  ].some(type => type === message.hpTypeValue);
  if (wantsHealthProfile && isRoute('OnboardingWizardAT')) {
    const { consultationTime: timerInput, summary } = message;
    navigationRef.navigate('OnboardingWizardAT', { ...params, timerInput, summary });
  }
}
