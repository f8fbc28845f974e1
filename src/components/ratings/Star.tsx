import { RatingIcons } from '@/base/pictures/ratingIcons';
import { AutomationIds } from '../automation/automationIds';
import { renderAutomationIDs } from '../automation/ids';
import { Graphic } from '../images/Graphic';

const yellow = [RatingIcons.ICON_STAR_ON, RatingIcons.ICON_STAR_OFF] as const;
const blue = [RatingIcons.ICON_BLUE_STAR_ON, RatingIcons.ICON_BLUE_STAR_OFF] as const;

interface Props {
  fill: boolean;
  size: number;
  isBlue?: boolean;
}

export function Star({ fill, size, isBlue }: Props) {
  const [on, off] = isBlue ? blue : yellow;
  return (
    <Graphic
      source={fill ? on : off}
      style={{ width: size, height: size }}
      {...renderAutomationIDs(fill ? AutomationIds.POST_CONSULTATION.ICON_STAR_ON : undefined)}
    />
  );
}
