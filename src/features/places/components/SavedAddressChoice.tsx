import { ScrollView, StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { epharmacyAddressSelector } from '@/base/store/slices/userPreferences';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { Skeleton } from '@/components/loaders/Skeleton';
import { QueryBody } from '@/components/screen/QueryBody';
import { useQuery } from '@/server/network/useQuery';
import type { SavedAddress } from '../data/addressDetails';
import { readAddresses } from '../data/savedAddresses';
import { SavedAddressCard } from './SavedAddressCard';

const noParams = {};

/** The saved addresses, with the one in use at the top. */
export function SavedAddressChoice({ onChoose }: { onChoose: (address: SavedAddress) => void }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const addressesQuery = useQuery(noParams, readAddresses);
  const { id } = useSelector(epharmacyAddressSelector());
  const isInUse = (address: SavedAddress) => address.id === id;
  return (
    <QueryBody
      query={addressesQuery}
      loading={<Skeleton shapes={loadingShapes} gap={12} />}
      isEmpty={list => !list.length}
      empty={<Text style={styles.none}>{t('EpharmacyAddress.notAddedAddress')}</Text>}
    >
      {addresses => (
        <ScrollView style={styles.list}>
          <RadioGroup style={styles.cards} accessibilityLabel={t('EpharmacyAddress.chooseLocation')}>
            {[...addresses.filter(isInUse), ...addresses.filter(address => !isInUse(address))].map(
              address => (
                <SavedAddressCard
                  key={address.id}
                  address={address}
                  isInUse={isInUse(address)}
                  onPress={() => onChoose(address)}
                />
              ),
            )}
          </RadioGroup>
        </ScrollView>
      )}
    </QueryBody>
  );
}

const loadingShapes = [{ height: 88 }, { height: 88 }];

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // Shows three cards and a little of the fourth, so that users see that the list continues.
    list: { flexGrow: 0, maxHeight: 330 },
    cards: { gap: 12 },
    none: { ...typography.content_regular, color: text.text_body },
  });
