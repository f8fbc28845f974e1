interface List {
  itemListName: string;
  itemListId?: string;
  /** From 0. */
  position?: number;
}

/**
 * Notes on products in which list they were seen or pressed: later events of the same records name it. A record that
 * can't be changed, as of a frozen store, is copied instead.
 */
export const seenIn = <Seen extends object | null | undefined>(products: readonly Seen[], list: List) =>
  products.map(product =>
    product && Object.isExtensible(product) ? Object.assign(product, list) : { ...product, ...list },
  );
