import { RatingIcons } from '@/base/pictures/ratingIcons';
import { AutomationIds } from '../automation/automationIds';
import { renderAutomationIDs } from '../automation/ids';
import { Graphic } from '../images/Graphic';

export const Star = ({ fill, size }: { fill: boolean; size: number }) => (
  <Graphic
    source={fill ? RatingIcons.ICON_STAR_ON : RatingIcons.ICON_STAR_OFF}
    style={{ width: size, height: size }}
    {...renderAutomationIDs(fill ? AutomationIds.POST_CONSULTATION.ICON_STAR_ON : undefined)}
  />
);
