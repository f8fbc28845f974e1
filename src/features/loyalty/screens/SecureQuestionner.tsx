import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useSelector } from 'react-redux';
import {
  analyticsPointsAnswers,
  analyticsPointsError,
  analyticsPointsQuestions,
} from '@/base/analytics/events/securePoints';
import { goBackOrHome } from '@/base/navigation/home';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { CommonImages } from '@/base/pictures/commonImages';
import { signedInAccount } from '@/base/store/patient';
import { getLocalizedText, useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { LeaveConfirmation } from '@/components/dialogs/LeaveConfirmation';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { loyaltyMobile } from '@/features/person/shared/loyaltyMobile';
import { sendRequest } from '@/server/network/sendRequest';
import { errorMessageToast, errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { EXTRA_POINTS_RATIO, PointsBanner } from '../components/PointsBanner';
import { QNAComponent } from '../components/QNAComponent';
import { getSecureAnswers, getSecureQuestioner } from '../data/loyalty';

/** Questions about the user. Answering all of them brings extra points. */
export function SecureQuestionner() {
  const t = useText();
  const { navigate, isFocused } = useNavigation();
  const user = useSelector(signedInAccount);
  const questionsQuery = useQuery('questions', () => sendRequest(getSecureQuestioner, { showLoader: false }));
  const { data: questions = [], bannerImage } = questionsQuery.data?.body ?? {};
  useEffect(() => {
    if (questionsQuery.data) analyticsPointsQuestions();
  }, [!!questionsQuery.data]);

  /** The user's answers, with the questions as keys. */
  const [answersByQuestion, setAnswersByQuestion] = useRestorableState<Record<string, string[]>>(
    'answers',
    {},
  );
  const [isSent, setIsSent] = useState(false);
  const isAnswered = Object.values(answersByQuestion).some(answers => answers.length);
  const [unanswered, setUnanswered] = useState<string[]>([]);
  const { scroll, getFieldProps, scrollToField } = useScrollToField<string>();
  function changeAnswers(question: string, answers: string[]) {
    setAnswersByQuestion({ ...answersByQuestion, [question]: answers });
    setIsSent(false);
    if (answers.length) setUnanswered(unanswered.filter(other => other !== question));
  }

  const submit = useMutation(async () => {
    const newUnanswered = questions
      .map(({ question }) => question)
      .filter(question => !answersByQuestion[question]?.length);
    setUnanswered(newUnanswered);
    if (newUnanswered.length) return newUnanswered[0];
    const questionAnswers = Object.entries(answersByQuestion).map(([question, answers]) => ({
      question,
      answers,
    }));
    const params = { questionAnswers, userId: user.userId, mobile: loyaltyMobile(user) };
    try {
      const { success } = await sendRequest(getSecureAnswers, { params, showLoader: true });
      if (success) {
        setIsSent(true);
        if (isFocused()) navigate('SecureConfirmation');
        analyticsPointsAnswers();
      } else {
        errorMessageToast(getLocalizedText('LoyaltySecure.alertMsg'));
        analyticsPointsError('');
      }
    } catch (error) {
      errorToast(error);
      analyticsPointsError(error);
    }
    return undefined;
  });

  return (
    <Screen
      scrollViewRef={scroll}
      style={{ gap: 16 }}
      header={
        <HeaderWithIcons
          headerTitle="Earn myThrivo"
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
        />
      }
      footer={
        <ThemedSubmitButton
          title={t('CompleteProfile.Submit')}
          disabled={!questions.length || submit.isPending}
          onPress={async () => scrollToField(await submit.mutateAsync())}
        />
      }
    >
      <QueryBody query={questionsQuery} isEmpty={() => !questions.length}>
        {() => (
          <>
            <PointsBanner
              picture={bannerImage}
              ratio={EXTRA_POINTS_RATIO}
              title={t('SecurePoint.earnExtraPoint')}
              text={t('SecurePoint.extraPointDesc')}
            />
            {questions.map((content, index) => (
              <View key={index} {...getFieldProps(content.question)}>
                <QNAComponent
                  content={content}
                  selectedOptions={answersByQuestion[content.question] ?? []}
                  isMissing={unanswered.includes(content.question)}
                  onChange={answers => changeAnswers(content.question, answers)}
                />
              </View>
            ))}
          </>
        )}
      </QueryBody>
      <LeaveConfirmation isUnsaved={isAnswered && !isSent && !submit.isPending} />
    </Screen>
  );
}
