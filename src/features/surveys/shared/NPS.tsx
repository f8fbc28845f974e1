/*
 * Connects the state of `useSurvey` to what the user sees: a bottom sheet with all pages so far,
 * or a dialog with just the page that asks for a rating in the app store. A score on the first
 * page can add a follow-up page, and if its first question has the store type, the sheet gives way
 * to the dialog. Submitting and skipping go back to the hook, which sends the answers and closes
 * the survey.
 */
import { StyleSheet, Text, View } from 'react-native';
import { StartImages } from '@/base/pictures/startImages';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { DialogModal } from '@/components/dialogs/DialogModal';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { Graphic } from '@/components/images/Graphic';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { SurveyQuestion } from '../components/SurveyQuestion';
import { getAppStorePage } from '../logic/survey';
import { useSurvey } from '../logic/useSurvey';

interface Props {
  /** The order or booking that the survey is about. Without it there is no survey. */
  orderId?: string;
  /** One of `NPS_SHOW_FROM`. */
  eventName: string;
}

/** Shows the satisfaction survey if the survey service has one. Use another `key` for another order. */
export function NPS({ orderId, eventName }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // `isFinished` in the hook belongs to the mounted component and isn't reset by a new `orderId`.
  // Without another `key`, a survey that was skipped for one order would stay closed for the next
  // one.
  const survey = useSurvey(orderId, eventName);
  // `isForStore` is true only with a follow-up page, which comes last, so `slice(-1)` drops the
  // score page from view but not from the answers. `getAppStorePage` keeps the `eventId`, so
  // answers on the copy get the same key as on the original page.
  const pages = survey.isForStore ? survey.pages.slice(-1).map(getAppStorePage) : survey.pages;
  const content = (
    <View style={styles.content}>
      {survey.isForStore && <Graphic source={StartImages.VELMO_ONE_GRADIENT} style={styles.logo} />}
      {pages.map((page, index) => {
        // A disabled page is dimmed and its answers are dropped in `onAnswer`; `useSurvey` also
        // leaves it out when it checks and sends answers.
        const { eventId, title, description, questions, disable } = page;
        return (
          <View key={eventId} aria-disabled={disable} style={[styles.page, disable && styles.off]}>
            {!!title &&
              (index === 0 ? (
                <OverlayTitle style={styles.title}>{title}</OverlayTitle>
              ) : (
                <Text style={styles.nextTitle}>{title}</Text>
              ))}
            {!!description && <Text style={styles.description}>{preventLineBreaks(description)}</Text>}
            {questions.map(question => (
              <SurveyQuestion
                key={question.questionId}
                question={question}
                pageTitle={title}
                answer={survey.getAnswer(page, question.questionId)}
                isMissing={survey.isScoreMissing}
                onAnswer={answer => !disable && survey.answer(page, question.questionId, answer)}
              />
            ))}
          </View>
        );
      })}
      <ThemedSubmitButton
        title={t('NPS.submit')}
        disabled={survey.submit.isPending}
        onPress={() => void survey.submit.mutateAsync()}
      />
      <ThemedTransparentButton
        title={t(survey.isForStore ? 'NPS.notNow' : 'NPS.skip')}
        onPress={survey.skip}
        buttonStyle={styles.skip}
      />
    </View>
  );
  // The two conditions exclude each other, so at most one container is open with the shared
  // `content`. Closing the sheet counts as skipping the survey.
  return (
    <>
      <BottomModal
        visible={survey.isOpen && !survey.isForStore}
        onClose={survey.skip}
        isKeyboardAvoidingShown
      >
        {content}
      </BottomModal>
      <DialogModal
        isVisible={survey.isOpen && survey.isForStore}
        name={pages[0]?.title ?? t('NPS.submit')}
        showTitleView={false}
        dissmissOnOverlay={false}
        childParentCustomStyle={styles.dialog}
        childrean={content}
      />
    </>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: sheetContent,
    dialog: { paddingTop: 24 },
    logo: { width: 60, height: 60, alignSelf: 'center' },
    page: { gap: 12 },
    off: { opacity: 0.6 },
    title: { ...typography.title_bold, color: text.text_heading },
    nextTitle: { ...typography.headline_bold, color: text.text_heading },
    description: { ...typography.content_semibold, color: text.text_body },
    skip: { alignSelf: 'center' },
  });
