import { PageLoader } from '@/components/loaders/PageLoader';

const noFreeSpace = { top: 0, bottom: 0 };

/**
 * Covers its parent while a request is running. Use it as the `cover` of a `Screen`, or at the end of a form: if the
 * user could change the patient or the time meanwhile, the previous choice would be booked.
 */
export const BusyCover = ({ visible }: { visible: boolean }) => (
  <PageLoader visible={visible} insets={noFreeSpace} />
);
