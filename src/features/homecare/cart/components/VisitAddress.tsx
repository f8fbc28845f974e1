import { useText } from '@/base/texts/text';
import { SelectedAddress } from '@/components/addresses/SelectedAddress';
import { Skeleton } from '@/components/loaders/Skeleton';
import { SectionError } from '@/components/screen/SectionError';
import { withTextDirection, fullAddress } from '@/features/places/shared/addressText';
import type { DeliveryAddressState } from '@/features/places/shared/useDeliveryAddress';

/** The placeholder of the address and its title. */
const skeletonShapes = [
  { width: 160, height: 20 },
  { height: 100, borderRadius: 12 },
];

interface Props {
  delivery: DeliveryAddressState;
  /** Marks that the address is missing, after the patient has tried to continue. */
  isMissing: boolean;
  onChange: () => void;
  onAdd: () => void;
}

/** The address of the visit. */
export function VisitAddress({ delivery, isMissing, onChange, onAdd }: Props) {
  const t = useText();
  const { address, hasAddresses, error, isFetching, refetch } = delivery;
  if (error)
    return <SectionError message={t('EpharmacyAddress.unread')} isLoading={isFetching} onRetry={refetch} />;
  // An address that was just added is in the next answer.
  if (!address && isFetching) return <Skeleton shapes={skeletonShapes} gap={12} />;
  return (
    <SelectedAddress
      HCCart
      fullName={address?.userName}
      address={address && withTextDirection(fullAddress(address))}
      typeOfAddress={address?.addressType}
      onChangePress={address || hasAddresses ? onChange : undefined}
      onAddAddressPress={address ? undefined : onAdd}
      ErrorStatus={isMissing}
    />
  );
}
