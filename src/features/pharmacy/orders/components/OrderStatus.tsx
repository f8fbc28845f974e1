import Ban from 'lucide-react-native/icons/ban';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import Clock from 'lucide-react-native/icons/clock';
import Truck from 'lucide-react-native/icons/truck';
import Undo from 'lucide-react-native/icons/undo-2';
import { lineIcon, mirroredInRTL, type Picture } from '@/base/pictures/picture';
import { Badge } from '@/components/status/Badge';
import type { BadgeTypeName } from '@/components/status/badgeTypes';
import { statusKey } from '../logic/orderStatus';
import { withCourier } from '../logic/stateText';

type Look = [BadgeTypeName, Picture];
const preparing: Look = ['ORANGE_SUBTLE', lineIcon(Clock)];
const onItsWay: Look = ['BLUE_SUBTLE', mirroredInRTL(lineIcon(Truck))];
const done: Look = ['GREEN_SUBTLE', lineIcon(CircleCheck)];
const goingBack: Look = ['GOLD_SUBTLE', mirroredInRTL(lineIcon(Undo))];
const stopped: Look = ['RED_SUBTLE', lineIcon(Ban)];

/** The first that is found in the state decides, so that a return that was rejected is a rejection. */
const looks: [RegExp, Look][] = [
  [/cancel|reject|fail|outofstock|notpaid/, stopped],
  [/^(returned|refunded)$/, done],
  [withCourier, onItsWay],
  [/return|^rto|pickup|picked/, goingBack],
  [/shipped|dispatch|outfordelivery|destination|worker$|attempted/, onItsWay],
  [/delivered|success|completed/, done],
];

interface Props {
  /** The service's name of the status. */
  type?: string;
  /** The text for people. */
  status?: string;
  isImgRequired?: boolean;
}

/** How it stands with an order, a package or a return. */
export function OrderStatus({ type, status = '', isImgRequired = true }: Props) {
  const state = statusKey(type);
  const [colour, icon] = looks.find(([part]) => part.test(state))?.[1] ?? preparing;
  return <Badge text={status} type={colour} leftImage={isImgRequired ? icon : null} />;
}
