import { useText } from '@/base/texts/text';
import { ChoiceField } from '@/features/person/shared/ChoiceField';
import { getInsuranceProviders, type InsuranceProvider } from '@/features/payment/data/insurance';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';

interface Props {
  provider?: InsuranceProvider;
  error?: string;
  onChoose: (provider: InsuranceProvider) => void;
}

const idOf = ({ insuranceId, name, network }: InsuranceProvider) => [insuranceId, name, network].join();

/** An insurer with several networks stands in the list once for each. */
const labelOf = ({ name, network }: InsuranceProvider, all: readonly InsuranceProvider[]) =>
  network && all.filter(other => other.name === name).length > 1 ? `${name} (${network})` : name;

/** The insurance company. */
export function ProviderField({ provider, error, onChoose }: Props) {
  const t = useText();
  const read = useQuery('providers', () => sendRequest(getInsuranceProviders, { showLoader: false }));
  const { data: all = [] } = read;
  const toItem = (one: InsuranceProvider) => ({ label: labelOf(one, all), value: idOf(one) });
  return (
    <ChoiceField
      title={t('AddInsurance.provider')}
      list={{ ...read, data: read.data?.map(toItem) }}
      selected={provider ? toItem(provider) : { label: '', value: '' }}
      error={error}
      isLong
      onChoose={({ value }) => onChoose(all.find(one => idOf(one) === value)!)}
    />
  );
}
