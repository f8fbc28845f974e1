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
  query: { data?: readonly Item[]; error?: ApiError; isFetching: boolean; refetch: () => void };
  renderPackage: (item: Item) => ReactElement;
  /** The list contains the packages of the whole family, but none from our clinics. */
  isForWholeFamily?: boolean;
  /** The button that opens the packages to buy. Shown if the list is empty. */
  explore: { title: string; onPress: () => void };
  /** Packages to buy, shown below the button. */
  offers?: ReactNode;
}

/** A list of bought packages, either from our clinics or for care at home. */
export function BookedPackageList<Item extends { bookingId: string }>({
  query,
  renderPackage,
  isForWholeFamily,
  explore,
  offers,
}: Props<Item>) {
  const t = useText();
  const pull = usePullToRefresh(query);
  const isFamily = useSelector(signedInAccount).userProfileList.length > 1;
  const hint = [
    t(isFamily && !isForWholeFamily ? 'MyPackage.ofOthers' : 'MyPackage.PlaceHolderDesc'),
    ...(isForWholeFamily ? [t('MyPackage.ofClinics')] : []),
    t('MyPackage.ofPartners'),
  ].join(' ');
  return (
    <QueryBody
      query={query}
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
          renderItem={({ item }) => renderPackage(item)}
          refreshControl={pull}
        />
      )}
    </QueryBody>
  );
}

const styles = StyleSheet.create({
  // Separates the button from the packages below.
  appointments: { alignSelf: 'center', minHeight: 48, marginBottom: 24 },
  // The full width of the screen.
  offers: { alignSelf: 'stretch', marginHorizontal: -16 },
});
