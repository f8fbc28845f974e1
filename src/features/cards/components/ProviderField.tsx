import { useText } from '@/base/texts/text';
import { ChoiceField } from '@/features/person/shared/ChoiceField';
import { getInsuranceProviders, type InsuranceProvider } from '@/features/payment/data/insurance';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';

interface Props {
  provider?: InsuranceProvider;
  error?: string;
  onChoose: (provider: InsuranceProvider) => void;
}

/** The insurance company. */
export function ProviderField({ provider, error, onChoose }: Props) {
  const t = useText();
  const read = useRead('providers', () => ask(getInsuranceProviders, { showLoader: false }));
  const items = read.data?.map(({ name }) => ({ label: name, value: name }));
  const name = provider?.name ?? '';
  return (
    <ChoiceField
      title={t('AddInsurance.provider')}
      list={{ ...read, data: items }}
      chosen={{ label: name, value: name }}
      error={error}
      isLong
      onChoose={({ value }) => onChoose(read.data!.find(each => each.name === value)!)}
    />
  );
}
