import { useText } from '@/base/texts/text';
import { getInsuranceProviders, type InsuranceProvider } from '@/features/payment/data/insurance';
import { ChoiceField } from '@/features/person/shared/ChoiceField';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';

interface Props {
  provider?: InsuranceProvider;
  error?: string;
  onChoose: (provider: InsuranceProvider) => void;
}

const getProviderId = ({ insuranceId, name, network }: InsuranceProvider) =>
  [insuranceId, name, network].join();

/** Insurance companies with several networks are in the list once for each network, so the label names the network. */
const getProviderLabel = ({ name, network }: InsuranceProvider, providers: readonly InsuranceProvider[]) =>
  network && providers.filter(other => other.name === name).length > 1 ? `${name} (${network})` : name;

/** Lets the user select the insurance company. */
export function ProviderField({ provider, error, onChoose }: Props) {
  const t = useText();
  const providersQuery = useQuery('providers', () =>
    sendRequest(getInsuranceProviders, { showLoader: false }),
  );
  const { data: providers = [] } = providersQuery;
  const toItem = (item: InsuranceProvider) => ({
    label: getProviderLabel(item, providers),
    value: getProviderId(item),
  });
  return (
    <ChoiceField
      title={t('AddInsurance.provider')}
      list={{ ...providersQuery, data: providersQuery.data?.map(toItem) }}
      selected={provider ? toItem(provider) : { label: '', value: '' }}
      error={error}
      isLong
      onChoose={({ value }) => onChoose(providers.find(item => getProviderId(item) === value)!)}
    />
  );
}
