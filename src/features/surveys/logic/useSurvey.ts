import { useState } from 'react';
import { useSelector } from 'react-redux';
import { configValue } from '@/base/helpers/appConfig';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { isSaudiMarket } from '@/base/store/market';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { device } from '@/platform/device';
import { openAddress } from '@/platform/openAddress';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { NPSCheck, NPSCommonGet, NPSCommonPost, type NPSEvent } from '../data/surveys';
import { NPS_SHOW_FROM } from '../shared/rules';
import {
  formatAnswers,
  getFollowUpPage,
  NPSQuestionType,
  getAnswerKey,
  type SurveyAnswer,
  type SurveyAnswers,
} from './survey';

const getUserId = () => store.getState().userReducer.loggedInUser.userId;

/** The orders whose survey the user has skipped. The user is asked again in the next session. */
const skippedOrderIds = new Set<string>();
onSessionEnd(() => skippedOrderIds.clear());

async function fetchSurvey(params: { orderId: string; eventName: string }) {
  if (skippedOrderIds.has(params.orderId)) return undefined;
  const { data } = await sendRequest(NPSCheck, { params, showLoader: false });
  if (data?.isFeedback) return undefined;
  const surveyParams = { eventName: params.eventName, userId: getUserId() };
  return (await sendRequest(NPSCommonGet, { params: surveyParams, showLoader: false })).body?.data?.[0];
}

function openAppStore() {
  const configuration = appConfigSelector(store.getState());
  const name = device.platform === 'ios' ? 'iosPatientAppUrl' : 'androidPatientAppUrl';
  const address = configValue(configuration, name);
  if (address) void openAddress(address);
}

/**
 * The survey about an order or a booking: its pages so far, and the user's answers. In Saudi Arabia there is no survey
 * about bookings.
 */
export function useSurvey(orderId: string | undefined, eventName: string) {
  const isSaudi = useSelector(isSaudiMarket);
  const isAvailable = !isSaudi || eventName === NPS_SHOW_FROM.AE_ORDER_DELIVERED_NATIVE;
  const { data: survey } = useQuery(orderId && isAvailable ? { orderId, eventName } : null, fetchSurvey);
  const [answers, setAnswers] = useRestorableState<SurveyAnswers>('survey', {});
  /** The answers that the server has already stored, by page. */
  const [storedAnswers, setStoredAnswers] = useRestorableState<Record<string, string>>('saved of survey', {});
  const [nextPage, setNextPage] = useRestorableState<NPSEvent>('next of survey');
  const [isFinished, setIsFinished] = useState(false);
  const [isScoreMissing, setIsScoreMissing] = useState(false);
  const pages = survey ? [survey.event, ...(nextPage ? [nextPage] : [])] : [];
  const pagesToAnswer = pages.filter(({ disable }) => !disable);
  // The page that asks for a rating in the app store.
  const isForStore = nextPage?.questions[0]?.questionType === NPSQuestionType.STORE;

  function answer(page: NPSEvent, questionId: string, value: SurveyAnswer) {
    setAnswers(previous => ({ ...previous, [getAnswerKey(page, questionId)]: value }));
    const { eventId, questions } = survey!.event;
    // Only the score on the first page leads to another page.
    if (typeof value !== 'number' || page.eventId !== eventId || questionId !== questions[0]?.questionId)
      return;
    setIsScoreMissing(false);
    setNextPage(previous => getFollowUpPage(survey!, value) ?? previous);
  }

  /** Sends each page that the server hasn't stored yet with these answers. */
  const sendAnswers = () =>
    Promise.all(
      pagesToAnswer.map(async page => {
        const { eventId } = page;
        const pageAnswers = formatAnswers(page, answers);
        const serializedAnswers = JSON.stringify(pageAnswers);
        if (storedAnswers[eventId] === serializedAnswers) return;
        const params = { eventId, userId: getUserId(), orderId: orderId!, answers: pageAnswers };
        await sendRequest(NPSCommonPost, { params, showLoader: false });
        setStoredAnswers(previous => ({ ...previous, [eventId]: serializedAnswers }));
      }),
    );

  const submit = useMutation(async () => {
    const isMissing = pagesToAnswer.some(page =>
      page.questions.some(
        ({ questionId, questionType }) =>
          questionType === NPSQuestionType.NUMBER && !answers[getAnswerKey(page, questionId)],
      ),
    );
    if (isMissing) return setIsScoreMissing(true);
    try {
      await sendAnswers();
      setIsFinished(true);
      if (isForStore) openAppStore();
      else successToast(getLocalizedText('NPS.feedbackMessage'));
    } catch (error) {
      errorToast(error);
    }
  });

  function skip() {
    setIsFinished(true);
    skippedOrderIds.add(orderId!);
    // The user has already given a score, which counts even without a rating in the app store.
    if (isForStore) sendAnswers().catch(() => {});
  }

  return {
    pages,
    isOpen: !!survey && !isFinished,
    isForStore,
    isScoreMissing,
    getAnswer: (page: NPSEvent, questionId: string) => answers[getAnswerKey(page, questionId)],
    answer,
    submit,
    skip,
  };
}
