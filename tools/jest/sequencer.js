const { default: Sequencer } = require('@jest/test-sequencer');

/**
 * The slowest tests start first: if one of them started last, the whole run would wait for it. Jest knows the durations
 * only from earlier runs, so a new checkout needs this list.
 */
const slowTests = [
  'src/app/start/money/order.test.ts',
  'src/app/start/money/visit.test.ts',
  'src/app/start/money/care.test.ts',
  'src/app/start/links.test.tsx',
  'src/app/start/payments.test.tsx',
  'src/features/pharmacy/product/screens/ProductDetails.test.tsx',
  'src/features/pharmacy/cart/screens/MyCart.test.tsx',
  'src/features/appointments/screens/visit.test.tsx',
  'gateway/oddBodies.test.ts',
  'src/features/account/settings/screens/settings.test.tsx',
  'src/features/pharmacy/catalogue/screens/ProductList.test.tsx',
];

module.exports = class extends Sequencer {
  sort(tests) {
    const isSlow = ({ path }) => slowTests.some(file => path.endsWith(file));
    const sorted = super.sort(tests);
    return [...sorted.filter(isSlow), ...sorted.filter(test => !isSlow(test))];
  }
};
