import { getFrameSandbox } from './getFrameSandbox';

test.each([
  ['https://pay.example/order/7', true],
  ['https://app.example:8443/order/7', true],
  ['http://app.example/order/7', true],
  ['https://app.example/payment/7', false],
  ['https://APP.example:443/payment/7', false],
  ['https://pay.example@app.example/7', false],
  ['//app.example/payment/7', false],
  ['/payment/7', false],
  ['blob:https://app.example/7', false],
  ['about:blank', false],
  ['javascript:alert(1)', false],
  ['https://', false],
  ['', false],
])('in the app at https://app.example, the payment page "%s" has an origin: %s', (address, hasOrigin) => {
  Object.assign(globalThis, { location: new URL('https://app.example/checkout') });
  expect(getFrameSandbox(address).split(' ').includes('allow-same-origin')).toBe(hasOrigin);
});
