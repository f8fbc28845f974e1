import { minutesAndSeconds } from '@/base/helpers/countdown';
import { useAct } from '@/server/network/useAct';
import { authErrorToast } from '@/server/network/toasts';
import { useLockTime } from '../logic/useLockTime';
import { LinkLine } from './LinkLine';

interface Props {
  /** Before the link. */
  text?: string;
  title: string;
  /** The wait that has begun as the screen opens. */
  lockTime?: string;
  /** Has the message sent again and says how long to wait for the next one. */
  resend: () => Promise<string | undefined>;
}

/** Sends a message again, once the wait for it is over. */
export function ResendLink({ text, title, lockTime, resend }: Props) {
  const { seconds, restart } = useLockTime(lockTime);
  const { run: onResend, isActing } = useAct(async () => {
    try {
      restart(await resend());
    } catch (error) {
      authErrorToast(error);
    }
  });
  return (
    <LinkLine
      text={text}
      link={seconds > 0 ? `${title} ${minutesAndSeconds(seconds)}` : title}
      onPress={() => void onResend()}
      disabled={seconds > 0 || isActing}
    />
  );
}
