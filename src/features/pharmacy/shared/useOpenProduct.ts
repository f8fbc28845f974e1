import { useNavigation } from '@react-navigation/native';
import type { Routes, StackNavigation } from '@/base/navigation/routes';

/** How long a second press on the same product is ignored, while its page opens. */
const OPENING_MS = 1000;

let last = { sku: '', at: -Infinity };

/** Opens the page of a product: once, however often it is tapped meanwhile. `report` tells of it first. */
export function useOpenProduct() {
  const { push } = useNavigation<StackNavigation>();
  return (params: Routes['ProductDetails'], report?: () => void) => {
    const { sku } = params.item;
    const at = performance.now();
    if (sku === last.sku && at - last.at < OPENING_MS) return;
    last = { sku, at };
    report?.();
    push('ProductDetails', params);
  };
}
