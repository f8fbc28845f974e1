import Ban from 'lucide-react-native/icons/ban';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import Clock from 'lucide-react-native/icons/clock';
import Truck from 'lucide-react-native/icons/truck';
import Undo from 'lucide-react-native/icons/undo-2';
import { lineIcon, mirroredInRTL, type Picture } from '@/base/pictures/picture';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { Badge } from '@/components/status/Badge';
import type { BadgeTypeName } from '@/components/status/badgeTypes';
import { statusKey } from '../logic/orderStatus';
import { notDelivered, pickedUpByCourier } from '../logic/stateText';

type BadgeStyle = [BadgeTypeName, Picture];
const preparing: BadgeStyle = ['ORANGE_SUBTLE', lineIcon(Clock)];
const shipped: BadgeStyle = ['BLUE_SUBTLE', mirroredInRTL(lineIcon(Truck))];
const done: BadgeStyle = ['GREEN_SUBTLE', lineIcon(CircleCheck)];
const returning: BadgeStyle = ['GOLD_SUBTLE', mirroredInRTL(lineIcon(Undo))];
const stopped: BadgeStyle = ['RED_SUBTLE', lineIcon(Ban)];

/** The first pattern that matches decides: a rejected return counts as a rejection. */
const badgeStyles: [RegExp, BadgeStyle][] = [
  [/cancel|reject|outofstock|notpaid/, stopped],
  [notDelivered, stopped],
  [/^(returned|refunded)$/, done],
  [pickedUpByCourier, shipped],
  [/return|^rto|pickup|picked/, returning],
  [/shipped|dispatch|outfordelivery|destination|worker$/, shipped],
  [/delivered|completed/, done],
];

/** The style of a row with a title and this badge. A long state moves below the title. */
export const rowWithStatus = {
  flexDirection: 'row',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: 12,
} as const;

interface Props {
  /** The service's code of the state. */
  type?: string;
  /** The readable text. */
  status?: string;
  isImgRequired?: boolean;
}

/** The badge with the state of an order, a package or a return. Pharmacists also write whole sentences here. */
export function OrderStatus({ type, status, isImgRequired = true }: Props) {
  const state = statusKey(type);
  const [colour, icon] = badgeStyles.find(([pattern]) => pattern.test(state))?.[1] ?? preparing;
  return (
    <Badge
      text={preventLineBreaks(status)}
      type={colour}
      leftImage={isImgRequired ? icon : null}
      numberOfLines={0}
    />
  );
}
