import { ACCOUNT_KEY } from '@/base/constants/content';
import { useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { Banners } from '@/features/content/shared/Banners';
import { NotificationBell } from '@/features/health/shared/NotificationBell';
import { isEmpty } from '@/base/helpers/json';
import { AccountRowView } from '../components/AccountRowView';
import { AccountSkeleton } from '../components/AccountSkeleton';
import { useAccountTemplate } from '../logic/useAccountTemplate';
import { useActions } from '../logic/useActions';
import { useViewer } from '../logic/useViewer';
import { visibleRows, withEnvironments, withoutDeadEnds } from '../logic/visibleRows';

/** The banners themselves stand in the first two entries of the template. */
const bannerPlaces: readonly string[] = [ACCOUNT_KEY.TOP_BANNER, ACCOUNT_KEY.BOTTOM_BANNER];

/** Everything that belongs to somebody, and the ways to it. */
export function AccountPage() {
  const t = useText();
  const template = useAccountTemplate();
  const viewer = useViewer();
  const actionOf = useActions();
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
        {entries =>
          withoutDeadEnds(withEnvironments(visibleRows(entries, viewer)), action => !!actionOf(action)).map(
            (row, index) => {
              const key = row.componentKey ?? index;
              const place = bannerPlaces.indexOf(row.componentKey ?? '');
              if (place < 0) return <AccountRowView key={key} row={row} actionOf={actionOf} />;
              return <Banners key={key} entry={entries[place]} />;
            },
          )
        }
      </QueryBody>
    </Screen>
  );
}
