/*
 * Turns the account template into a menu. The rows pass through visibleRows, addEnvironmentRow and
 * removeRowsWithoutAction in that order, and what is left is drawn either as a banner or as an
 * AccountRowView. The same getAction decides which rows stay and is handed to the rows that are
 * drawn.
 */
import { ACCOUNT_KEY } from '@/base/constants/content';
import { isEmpty } from '@/base/helpers/json';
import { useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { Banners } from '@/features/content/shared/Banners';
import { NotificationBell } from '@/features/health/shared/NotificationBell';
import { AccountRowView } from '../components/AccountRowView';
import { AccountSkeleton } from '../components/AccountSkeleton';
import { useAccountTemplate } from '../logic/useAccountTemplate';
import { useActions } from '../logic/useActions';
import { useViewer } from '../logic/useViewer';
import { visibleRows, addEnvironmentRow, removeRowsWithoutAction } from '../logic/visibleRows';

/** The order of the banners is that of the first two entries of the template, which contain them. */
const bannerKeys: readonly string[] = [ACCOUNT_KEY.TOP_BANNER, ACCOUNT_KEY.BOTTOM_BANNER];

/** The account page: a menu for everything that belongs to the user. */
export function AccountPage() {
  const t = useText();
  const template = useAccountTemplate();
  const viewer = useViewer();
  const getAction = useActions();
  return (
    <Screen
      style={{ padding: 0 }}
      header={
        <HeaderWithIcons
          headerTitle={t('Account.title')}
          imageWithCount={!viewer.isGuest && <NotificationBell />}
        />
      }
    >
      <QueryBody query={template} loading={<AccountSkeleton />} isEmpty={isEmpty}>
        {rows =>
          removeRowsWithoutAction(
            addEnvironmentRow(visibleRows(rows, viewer)),
            action => !!getAction(action),
          ).map((row, index) => {
            // A row without a componentKey takes its position in the filtered list as key, so that
            // key can change when an earlier row disappears.
            const key = row.componentKey ?? index;
            const bannerIndex = bannerKeys.indexOf(row.componentKey ?? '');
            if (bannerIndex < 0) return <AccountRowView key={key} row={row} getAction={getAction} />;
            // The index refers to the unfiltered template, not to the filtered list. For
            // BOTTOM_BANNER it is 1, so the entry is rows[1], even if removed rows have moved this
            // row to another position.
            return <Banners key={key} entry={rows[bannerIndex]} />;
          })
        }
      </QueryBody>
    </Screen>
  );
}
