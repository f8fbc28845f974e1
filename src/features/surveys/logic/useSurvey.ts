import { useState } from 'react';
import { useSelector } from 'react-redux';
import { configValue } from '@/base/helpers/appConfig';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { store } from '@/base/store/handle';
import { isSaudiMarket } from '@/base/store/market';
import { getLocalizedText } from '@/base/texts/text';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { NPSCheck, NPSCommonGet, NPSCommonPost, type NPSEvent } from '../data/surveys';
import { device } from '@/platform/device';
import { openAddress } from '@/platform/openAddress';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { NPS_SHOW_FROM } from '../shared/rules';
import {
  answersOf,
  followUp,
  NPSQuestionType,
  answerKey,
  type SurveyAnswer,
  type SurveyAnswers,
} from './survey';

const signedIn = () => store.getState().userReducer.loggedInUser.userId;

/** The orders about which somebody didn't want to say anything. They are asked again after the next start. */
const closed = new Set<string>();
onSessionEnd(() => closed.clear());

async function readSurvey(about: { orderId: string; eventName: string }) {
  if (closed.has(about.orderId)) return undefined;
  const { data } = await sendRequest(NPSCheck, { params: about, showLoader: false });
  if (data?.isFeedback) return undefined;
  const wanted = { eventName: about.eventName, userId: signedIn() };
  return (await sendRequest(NPSCommonGet, { params: wanted, showLoader: false })).body?.data?.[0];
}

function openStore() {
  const configuration = appConfigSelector(store.getState());
  const name = device.platform === 'ios' ? 'iosPatientAppUrl' : 'androidPatientAppUrl';
  const address = configValue(configuration, name);
  if (address) void openAddress(address);
}

/**
 * The survey about an order or a booking, its pages so far, and what has been answered. In Saudi Arabia there is none about
 * bookings.
 */
export function useSurvey(orderId: string | undefined, eventName: string) {
  const isSaudi = useSelector(isSaudiMarket);
  const isHeld = !isSaudi || eventName === NPS_SHOW_FROM.AE_ORDER_DELIVERED_NATIVE;
  const { data: survey } = useQuery(orderId && isHeld ? { orderId, eventName } : null, readSurvey);
  const [answers, setAnswers] = useRestorableState<SurveyAnswers>('survey', {});
  /** The answers that the service has, by page. */
  const [saved, setSaved] = useRestorableState<Record<string, string>>('saved of survey', {});
  const [next, setNext] = useRestorableState<NPSEvent>('next of survey');
  const [isOver, setIsOver] = useState(false);
  const [isScoreMissing, setIsScoreMissing] = useState(false);
  const pages = survey ? [survey.event, ...(next ? [next] : [])] : [];
  const asked = pages.filter(({ disable }) => !disable);
  const isForStore = next?.questions[0]?.questionType === NPSQuestionType.STORE;

  function answer(page: NPSEvent, questionId: string, given: SurveyAnswer) {
    setAnswers(known => ({ ...known, [answerKey(page, questionId)]: given }));
    const { eventId, questions } = survey!.event;
    // Only the first page's score leads to another page.
    if (typeof given !== 'number' || page.eventId !== eventId || questionId !== questions[0]?.questionId)
      return;
    setIsScoreMissing(false);
    setNext(shown => followUp(survey!, given) ?? shown);
  }

  /** Sends each page, unless it was saved with these answers before another one failed. */
  const send = () =>
    Promise.all(
      asked.map(async page => {
        const { eventId } = page;
        const given = answersOf(page, answers);
        const written = JSON.stringify(given);
        if (saved[eventId] === written) return;
        const params = { eventId, userId: signedIn(), orderId: orderId!, answers: given };
        await sendRequest(NPSCommonPost, { params, showLoader: false });
        setSaved(known => ({ ...known, [eventId]: written }));
      }),
    );

  const submit = useMutation(async () => {
    const isMissing = asked.some(page =>
      page.questions.some(
        ({ questionId, questionType }) =>
          questionType === NPSQuestionType.NUMBER && !answers[answerKey(page, questionId)],
      ),
    );
    if (isMissing) return setIsScoreMissing(true);
    try {
      await send();
      setIsOver(true);
      if (isForStore) openStore();
      else successToast(getLocalizedText('NPS.feedbackMessage'));
    } catch (error) {
      errorToast(error);
    }
  });

  function skip() {
    setIsOver(true);
    closed.add(orderId!);
    // The score was given already, whether or not the application is rated in the store.
    if (isForStore) send().catch(() => {});
  }

  return {
    pages,
    isOpen: !!survey && !isOver,
    isForStore,
    isScoreMissing,
    answerTo: (page: NPSEvent, questionId: string) => answers[answerKey(page, questionId)],
    answer,
    submit,
    skip,
  };
}
