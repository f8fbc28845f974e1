import { ALERT_NATIVE } from '@/base/constants/app';
import { store } from '@/base/store/handle';
import { openDialog } from '@/base/store/slices/commonUI';
import { getLocalizedText } from '@/base/texts/text';
import { useMutation } from '@/server/network/useMutation';
import { beginLogoutProcess } from './beginLogoutProcess';

/** The logout in a menu, after a question, since the entry is easily touched by mistake. */
export function useLogout() {
  const { mutate, isPending } = useMutation(beginLogoutProcess);
  const begin = () =>
    void store.dispatch(
      openDialog({
        type: ALERT_NATIVE,
        title: getLocalizedText('Session.leaveTitle'),
        message: getLocalizedText('Session.leaveMessage'),
        rejectBtnText: getLocalizedText('Button.cancel'),
        acceptBtnText: getLocalizedText('Session.leave'),
        onAcceptClick: () => void mutate(),
      }),
    );
  return { begin, isPending };
}
