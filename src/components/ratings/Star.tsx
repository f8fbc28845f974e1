import { RatingIcons } from '@/base/pictures/ratingIcons';
import { Graphic } from '../images/Graphic';

export const Star = ({ fill, size }: { fill: boolean; size: number }) => (
  <Graphic
    source={fill ? RatingIcons.ICON_STAR_ON : RatingIcons.ICON_STAR_OFF}
    style={{ width: size, height: size }}
  />
);
