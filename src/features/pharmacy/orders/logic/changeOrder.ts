/**
 * Sends a change of an order. When that fails the answer may have got lost, and the same again would be refused: the
 * shop is asked whether the order has changed.
 */
export async function changeOrder(send: () => Promise<unknown>, hasChanged: () => Promise<boolean>) {
  try {
    await send();
  } catch (error) {
    if (!(await hasChanged().catch(() => false))) throw error;
  }
}
