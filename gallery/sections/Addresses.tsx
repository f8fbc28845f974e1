/*
 * Shows the selected address and the popup that confirms one, each in several states. The states
 * of the popup are plain sets of props in `popups`, and the loop below turns each into an example
 * with its own button. Nothing is saved or loaded here: the handlers do nothing, except the one
 * that closes the popup.
 */
import { ConfirmAddressPopup } from '@/components/addresses/ConfirmAddressPopup';
import { SelectedAddress } from '@/components/addresses/SelectedAddress';
import { Example } from '../Example';
import { OpenableExample } from '../OpenableExample';
import { sampleText } from '../samples';

const noop = () => {};

export default function Addresses() {
  // These texts are chosen during the render and not when the module loads, because `sampleText`
  // depends on the language at that moment.
  const fullName = sampleText('mariam al hashimi', 'مريم الهاشمي');
  const area = sampleText('Al Reem Island - Abu Dhabi', 'جزيرة الريم - أبوظبي');
  const address = { userName: fullName, addressType: 'Home', formattedAddress: area };
  const savedAddresses = { addressObject: address, addressCount: 2 };
  // Each key is the name of an example and part of its test IDs, such as `open
  // ConfirmAddressPopup, unread`. Renaming one therefore also changes what a test has to look for.
  const popups = {
    ConfirmAddressPopup: {
      ...savedAddresses,
      note: sampleText('You pay when they arrive.', 'تدفع عند الاستلام.'),
    },
    'ConfirmAddressPopup, nobody comes there': {
      ...savedAddresses,
      obstacle: sampleText('We don’t visit this address yet', 'لا نزور هذا العنوان بعد'),
    },
    'ConfirmAddressPopup, unread': {
      addressCount: 0,
      loadError: {
        message: sampleText('We couldn’t load your addresses.', 'تعذّر تحميل عناوينك.'),
        onRetry: noop,
      },
    },
    'ConfirmAddressPopup, no address': { addressCount: 0 },
  };
  // The props of a state are spread last, so they would win over the shared ones, such as
  // `visible`, if a state named them too.
  return (
    <>
      <Example name="SelectedAddress">
        <SelectedAddress
          HCCart
          fullName={fullName}
          address={`1704, Marina Heights 2, ${area}`}
          typeOfAddress=""
          onChangePress={noop}
        />
      </Example>
      <Example name="SelectedAddress, none yet">
        <SelectedAddress HCCart onAddAddressPress={noop} ErrorStatus />
      </Example>
      {Object.entries(popups).map(([name, state]) => (
        <OpenableExample key={name} name={name}>
          {(isOpen, close) => (
            <ConfirmAddressPopup
              changeAddressPress={noop}
              ConfirmPress={noop}
              onPressAdd={noop}
              visible={isOpen}
              onClose={close}
              {...state}
            />
          )}
        </OpenableExample>
      ))}
    </>
  );
}
