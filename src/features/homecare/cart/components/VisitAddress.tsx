import { useText } from '@/base/texts/text';
import { SelectedAddress } from '@/components/addresses/SelectedAddress';
import { Skeleton } from '@/components/loaders/Skeleton';
import { SectionError } from '@/components/screen/SectionError';
import { withTextDirection, wholeAddress } from '@/features/places/shared/addressText';
import type { Delivery } from '@/features/places/shared/useDeliveryAddress';

/** The outlines of the address with its title. */
const waiting = [
  { width: 160, height: 20 },
  { height: 100, borderRadius: 12 },
];

interface Props {
  delivery: Delivery;
  /** Marks that there is none, after somebody has tried to go on. */
  isLacking: boolean;
  onChange: () => void;
  onAdd: () => void;
}

/** Where somebody is to come. */
export function VisitAddress({ delivery, isLacking, onChange, onAdd }: Props) {
  const t = useText();
  const { address, error, isLoading, refetch } = delivery;
  if (error)
    return <SectionError message={t('EpharmacyAddress.unread')} isLoading={isLoading} onRetry={refetch} />;
  // One that was just added is found with the next answer.
  if (!address && isLoading) return <Skeleton shapes={waiting} gap={12} />;
  return (
    <SelectedAddress
      HCCart
      fullName={address?.userName}
      address={address && withTextDirection(wholeAddress(address))}
      typeOfAddress={address?.addressType}
      onChangePress={onChange}
      onAddAddressPress={address ? undefined : onAdd}
      ErrorStatus={isLacking}
    />
  );
}
