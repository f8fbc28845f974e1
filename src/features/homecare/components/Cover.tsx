import { PageLoader } from '@/components/loaders/PageLoader';

const whole = { top: 0, bottom: 0 };

/**
 * Covers what it stands in while something is on its way: for the `cover` of a `Screen`, or at the end of a form. Whoever
 * changed the patient or the time just then would have the former one booked.
 */
export const Cover = ({ visible }: { visible: boolean }) => <PageLoader visible={visible} free={whole} />;
