import { CMS_DATA_PARAM } from '@/base/constants/homecare';
import { Screen } from '@/components/screen/Screen';
import { CMSContainer } from '@/features/content/shared/CMSContainer';
import { UpcomingVisits } from '@/features/homecare/shared/UpcomingVisits';
import { useCartBar } from '@/features/homecare/shared/useCartBar';
import { determineDayPhase, getLocationBgImage } from '../logic/dayPhases';
import { useDayRange } from '../logic/useDayRange';

/** The home page of care at home: the upcoming visits, and the services that patients can book. */
export function CareAtHome() {
  const phase = determineDayPhase(useDayRange());
  return (
    <Screen scrolls={false} footer={useCartBar()}>
      <CMSContainer
        identifier={CMS_DATA_PARAM.HOMECARE}
        sky={{ picture: getLocationBgImage(phase), isDark: phase === 'night' }}
        belowSearch={isCompact => !isCompact && <UpcomingVisits />}
      />
    </Screen>
  );
}
