import type { TokenizedTheme } from '@/base/theme/tokenized';

type Tone = 'begun' | 'underWay' | 'done' | 'waiting' | 'stopped';

/** The statuses of orders, visits and results, as the server names them. */
const tones = new Map<string | undefined, Tone>([
  ['Processing', 'begun'],
  ['Dispatch', 'begun'],
  ['Scheduled', 'begun'],
  ['In Progress', 'begun'],
  ['Received', 'underWay'],
  ['Submitted', 'underWay'],
  ['Packed', 'underWay'],
  ['Confirmed', 'underWay'],
  ['Out for delivery', 'done'],
  ['Delivered', 'done'],
  ['Returned', 'done'],
  ['Completed', 'done'],
  ['Ready', 'done'],
  ['Return Requested', 'waiting'],
  ['Pending', 'waiting'],
  ['Pending Payment', 'waiting'],
  ['Payment Pending', 'waiting'],
  ['Cancelled', 'stopped'],
  ['Missed', 'stopped'],
]);

/** Each colour is dark enough to be readable on white. */
export function getStatusColor(status: string | undefined, { surface, text }: TokenizedTheme) {
  const colours: Record<Tone, string> = {
    begun: surface.surface_warning,
    underWay: surface.surface_best_seller,
    done: text.action,
    waiting: surface.surface_alert,
    stopped: text.caution_action,
  };
  const tone = tones.get(status);
  return tone ? colours[tone] : text.text_heading;
}
