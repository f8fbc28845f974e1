import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { createEvent } from '@/base/analytics/events';
import { GA_EVENT_SECURE_POINTS } from '@/base/analytics/names/homeEvents';
import { goBackOrHome } from '@/base/navigation/home';
import { useKept } from '@/base/navigation/useKept';
import { CommonImages } from '@/base/pictures/commonImages';
import type { RootState } from '@/base/store/state';
import { getLocalizedText, useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { ReadBody } from '@/components/screen/ReadBody';
import { Screen } from '@/components/screen/Screen';
import { errorMessageToast, errorToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { PointsBanner } from '../components/PointsBanner';
import { QNAComponent } from '../components/QNAComponent';
import { getSecureAnswers, getSecureQuestioner } from '../data/loyalty';
import { loyaltyMobile } from '@/features/person/shared/loyaltyMobile';

const { SECURE_POINTS_REGISTRATION_INITIATION, SECURE_POINTS_REGISTRATION_SUCCESSFULL } =
  GA_EVENT_SECURE_POINTS;
const { SECURE_POINTS_REGISTRATION_ERROR } = GA_EVENT_SECURE_POINTS;

const report = (event: string, error?: unknown) =>
  void createEvent(event, {
    screen_name: 'Earn Extra Secure Points',
    onevelmo_category: 'Velmo Core Secure Points Registration',
    page_type: 'Secure Points',
    page_title: 'Earn Extra Secure Points',
    page_referrer: 'bottomsheet_display_onset_view',
    ...(error !== undefined && { error: String((error as Error)?.message ?? error) }),
  });

/** Questions whose answers bring further points. */
export function SecureQuestionner() {
  const t = useText();
  const { navigate, isFocused } = useNavigation();
  const user = useSelector((state: RootState) => state.userReducer.loggedInUser);
  const read = useRead('questions', () => ask(getSecureQuestioner, { showLoader: false }));
  const { data: questions = [], bannerImage } = read.data?.body ?? {};
  useEffect(() => {
    if (read.data) report(SECURE_POINTS_REGISTRATION_INITIATION);
  }, [!!read.data]);

  /** By question. */
  const [given, setGiven] = useKept<Record<string, string[]>>('answers', {});
  const [missing, setMissing] = useState<string[]>([]);
  function choose(question: string, answers: string[]) {
    setGiven({ ...given, [question]: answers });
    if (answers.length) setMissing(missing.filter(one => one !== question));
  }

  const submit = useAct(async () => {
    const open = questions.map(({ question }) => question).filter(question => !given[question]?.length);
    setMissing(open);
    if (open.length) return;
    const questionAnswers = Object.entries(given).map(([question, answers]) => ({ question, answers }));
    const params = { questionAnswers, userId: user.userId, mobile: loyaltyMobile(user) };
    try {
      const { success } = await ask(getSecureAnswers, { params, showLoader: true });
      if (success) {
        if (isFocused()) navigate('SecureConfirmation');
        report(SECURE_POINTS_REGISTRATION_SUCCESSFULL);
      } else {
        errorMessageToast(getLocalizedText('LoyaltySecure.alertMsg'));
        report(SECURE_POINTS_REGISTRATION_ERROR, '');
      }
    } catch (error) {
      errorToast(error);
      report(SECURE_POINTS_REGISTRATION_ERROR, error);
    }
  });

  return (
    <Screen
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
          disabled={!questions.length || submit.isActing}
          onPress={() => void submit.run()}
        />
      }
    >
      <ReadBody read={read} isEmpty={() => !questions.length}>
        {() => (
          <>
            <PointsBanner
              picture={bannerImage}
              title={t('SecurePoint.earnExtraPoint')}
              text={t('SecurePoint.extraPointDesc')}
            />
            {questions.map((content, index) => (
              <QNAComponent
                key={index}
                content={content}
                chosen={given[content.question] ?? []}
                isMissing={missing.includes(content.question)}
                onChange={answers => choose(content.question, answers)}
              />
            ))}
          </>
        )}
      </ReadBody>
    </Screen>
  );
}
