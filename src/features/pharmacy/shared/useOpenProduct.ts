import { useNavigation } from '@react-navigation/native';
import type { Routes, StackNavigation } from '@/base/navigation/routes';

/** How long a second press on the same product is ignored, while its page opens. */
const OPENING_MS = 1000;

let lastOpened = { sku: '', at: -Infinity };

/** Returns a function that opens a product's page, once for several quick presses. It calls `report` first. */
export function useOpenProduct() {
  const { push } = useNavigation<StackNavigation>();
  return (params: Routes['ProductDetails'], report?: () => void) => {
    const { sku } = params.item;
    const now = performance.now();
    if (sku === lastOpened.sku && now - lastOpened.at < OPENING_MS) return;
    lastOpened = { sku, at: now };
    report?.();
    push('ProductDetails', params);
  };
}
