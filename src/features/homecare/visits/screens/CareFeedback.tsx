/*
 * Loads the feedback request of one booking for the signed-in account and hands it to
 * FeedbackForm. The booking comes from the route and the account from the store, and one query
 * passes both to readFeedback. QueryBody chooses between the placeholder and the form, while the
 * object from useScrollToField ties the form to the scrolling of the Screen.
 */
import { useSelector } from 'react-redux';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { useQuery } from '@/server/network/useQuery';
import { FeedbackForm } from '../components/FeedbackForm';
import { readFeedback } from '../logic/readFeedback';

/** Asks how a visit at home was. */
export function CareFeedback({ route: { params } }: ScreenProps<'CareFeedback'>) {
  const t = useText();
  const { userId } = useSelector(signedInAccount);
  // The route may come without params, so bookingId can be undefined here.
  const query = useQuery({ bookingId: params?.bookingId, userId }, readFeedback);
  const fieldScroller = useScrollToField<string>();
  // A missing request and one without questions both count as empty, and the assertions in the
  // form's props rely on that. The booking's id is the key, so another booking gets a fresh form
  // instead of the state of the previous one.
  return (
    <Screen
      scrollViewRef={fieldScroller.scroll}
      automation={HomecareAutomationIds.HC_FEEDBACK.SCROLL_VIEW}
      header={<WithIconsContainer title={t('CareFeedback.title')} handleNavigation={goBackOrHome} />}
    >
      <QueryBody
        query={query}
        isEmpty={feedbackRequest => !feedbackRequest?.questions.length}
        empty={<PlaceholderView image={PharmacyImages.EMPTY_LIST} title={t('CareFeedback.none')} />}
      >
        {feedbackRequest => (
          <FeedbackForm
            key={feedbackRequest!.booking.bookingId}
            feedbackRequest={feedbackRequest!}
            fieldScroller={fieldScroller}
          />
        )}
      </QueryBody>
    </Screen>
  );
}
