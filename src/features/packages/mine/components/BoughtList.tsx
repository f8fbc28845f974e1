/*
 * Shows the result of a query as a list that can be pulled to refresh, or a placeholder with ways
 * to go on if nothing was bought. The caller supplies the query and draws each item, so the same
 * list serves different kinds of records. `QueryBody` receives the query and chooses between the
 * placeholder and the list.
 */
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { openRoute } from '@/base/navigation/ref';
import { SearchImages } from '@/base/pictures/searchImages';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { LongList } from '@/components/screen/LongList';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { usePullToRefresh } from '@/components/screen/usePullToRefresh';
import type { ApiError } from '@/server/network/send';

interface Props<Item> {
  read: { data?: readonly Item[]; error?: ApiError; isLoading: boolean; refetch: () => void };
  /**
   * Called for one item at a time. The list itself needs nothing but the `bookingId` of an item.
   */
  draw: (item: Item) => ReactElement;
  /** It has those of the whole family, and none of our clinics. */
  isOfAll?: boolean;
  /** The button that leads to packages, shown when the list is empty. */
  explore: { title: string; onPress: () => void };
  /** Packages to buy, shown below that button. */
  offers?: ReactNode;
}

/** What somebody has bought of one kind. */
export function BoughtList<Item extends { bookingId: string }>({
  read,
  draw,
  isOfAll,
  explore,
  offers,
}: Props<Item>) {
  const t = useText();
  // Pulling works on the same query that fills the list.
  const pull = usePullToRefresh(read);
  // A single profile means that there are no others whose packages could be mentioned.
  const isFamily = useSelector(signedInAccount).userProfileList.length > 1;
  // The hint tells where else a package may be. With two profiles and no `isOfAll` it joins
  // `ofOthers` and `ofPartners`; with `isOfAll` it joins `PlaceHolderDesc`, `ofClinics` and
  // `ofPartners`, however many profiles there are.
  const hint = [
    t(isFamily && !isOfAll ? 'MyPackage.ofOthers' : 'MyPackage.PlaceHolderDesc'),
    ...(isOfAll ? [t('MyPackage.ofClinics')] : []),
    t('MyPackage.ofPartners'),
  ].join(' ');
  // Each `bookingId` becomes the `id` of a list entry, so it has to be unique within the list.
  return (
    <QueryBody
      query={read}
      isEmpty={bought => !bought.length}
      empty={
        <PlaceholderView
          image={SearchImages.PACKAGE}
          title={t('MyPackage.noPackage')}
          description={hint}
          enableButton
          buttonTitle={explore.title}
          onPressButton={explore.onPress}
          childrenStyle={styles.offers}
        >
          <ThemedTransparentButton
            title={t('MyPackage.appointments')}
            onPress={() => openRoute('MyAppointmentsListing')}
            buttonStyle={styles.appointments}
          />
          {offers}
        </PlaceholderView>
      }
    >
      {bought => (
        <LongList
          items={bought.map(item => ({ id: item.bookingId, item }))}
          renderItem={({ item }) => draw(item)}
          refreshControl={pull}
        />
      )}
    </QueryBody>
  );
}

/**
 * Nothing here depends on the theme, so these styles are created once, outside the component.
 */
const styles = StyleSheet.create({
  // The packages below it are no part of it.
  appointments: { alignSelf: 'center', minHeight: 48, marginBottom: 24 },
  // From edge to edge.
  offers: { alignSelf: 'stretch', marginHorizontal: -16 },
});
