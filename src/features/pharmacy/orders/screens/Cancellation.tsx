import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { Section } from '@/components/screen/Section';
import { CancellationForm } from '../components/CancellationForm';
import { ItemSelection } from '../components/ItemSelection';
import { useCancelOrder } from '../logic/useCancelOrder';
import { useItemSelection } from '../logic/useItemSelection';

/** Cancels some products of a package. */
export function Cancellation({ route: { params } }: ScreenProps<'Cancellation'>) {
  const { section, orderDetail: order } = params;
  const items = params.items.map(item => ({ ...item, section }));
  const t = useText();
  const selection = useItemSelection(items, ({ sku_id }) => sku_id);
  const cancellation = useCancelOrder(order);
  const count = selection.selected.length;

  function submit() {
    if (!count) selection.showMissingSelection();
    return cancellation.submit(selection.selected);
  }
  return (
    <CancellationForm
      title={t('MyOrderDetails.CancellationRequestHeader')}
      action={count ? t('OrderItems.cancel', { count }) : t('MyOrderDetails.cancelItems')}
      order={order}
      items={selection.selected}
      cancellation={cancellation}
      onSubmit={submit}
    >
      <Section
        frame="padded"
        title={[section, t('OrderTracking.items', { count: items.length })].filter(Boolean).join(' · ')}
      >
        <ItemSelection selection={selection} currency={order.currency ?? ''} />
      </Section>
    </CancellationForm>
  );
}
