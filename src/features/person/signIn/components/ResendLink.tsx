import { formatMinutesAndSeconds } from '@/base/helpers/countdown';
import { authErrorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useLockTime } from '../logic/useLockTime';
import { LinkLine } from './LinkLine';

interface Props {
  /** The text before the link. */
  text?: string;
  title: string;
  /** The waiting time before the first press, counted from the opening of the screen. */
  lockTime?: string;
  /** Requests another message. Returns the waiting time before the next one. */
  resend: () => Promise<string | undefined>;
}

/** A link that sends a message again. It is disabled until the waiting time is over. */
export function ResendLink({ text, title, lockTime, resend }: Props) {
  const { seconds, restart } = useLockTime(lockTime);
  const { mutateAsync: onResend, isPending } = useMutation(async () => {
    try {
      restart(await resend());
    } catch (error) {
      authErrorToast(error);
    }
  });
  return (
    <LinkLine
      text={text}
      link={seconds > 0 ? `${title} ${formatMinutesAndSeconds(seconds)}` : title}
      onPress={() => void onResend()}
      disabled={seconds > 0 || isPending}
    />
  );
}
