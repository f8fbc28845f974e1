import { ALERT_NATIVE } from '@/base/constants/app';
import { openDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { useMutation } from '@/server/network/useMutation';
import { beginLogoutProcess } from './beginLogoutProcess';

/** The logout of a menu. It asks the user first, since the entry is easily touched by mistake. */
export function useLogout() {
  const { mutateAsync, isPending } = useMutation(beginLogoutProcess);
  const confirmLogout = () =>
    void store.dispatch(
      openDialog({
        type: ALERT_NATIVE,
        title: getLocalizedText('Session.leaveTitle'),
        message: getLocalizedText('Session.leaveMessage'),
        rejectBtnText: getLocalizedText('Button.cancel'),
        acceptBtnText: getLocalizedText('Session.leave'),
        onAcceptClick: () => void mutateAsync(),
      }),
    );
  return { confirmLogout, isPending };
}
