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
  const read = useQuery({ bookingId: params?.bookingId, userId }, readFeedback);
  const way = useScrollToField<string>();
  return (
    <Screen
      scroller={way.scroll}
      automation={HomecareAutomationIds.HC_FEEDBACK.SCROLL_VIEW}
      header={<WithIconsContainer title={t('CareFeedback.title')} handleNavigation={goBackOrHome} />}
    >
      <QueryBody
        query={read}
        isEmpty={asked => !asked?.questions.length}
        empty={<PlaceholderView image={PharmacyImages.EMPTY_LIST} title={t('CareFeedback.none')} />}
      >
        {asked => <FeedbackForm key={asked!.booking.bookingId} asked={asked!} way={way} />}
      </QueryBody>
    </Screen>
  );
}
