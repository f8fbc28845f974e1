/*
 * Prints the settings and starts the flag client with `preventFetch`; an error from that start is
 * printed and doesn't fail the test.
 */
import flagsmith from 'flagsmith/isomorphic';
import { settings } from '@/platform/settings';
test('x', async () => {
  console.log(JSON.stringify(settings), typeof flagsmith.init);
  try { await flagsmith.init({ api: settings?.flagsAddress, environmentID: 'x', preventFetch: true, defaultFlags: {}, fetch: async () => ({}) }); } catch (e) { console.log(e); }
});
