import { ConfirmAddressPopup } from '@/components/addresses/ConfirmAddressPopup';
import { SelectedAddress } from '@/components/addresses/SelectedAddress';
import { Opener } from '../Opener';
import { say } from '../samples';
import { Specimen } from '../Specimen';

const nothing = () => {};

export default function Addresses() {
  const fullName = say('mariam al hashimi', 'مريم الهاشمي');
  const place = say('Al Reem Island - Abu Dhabi', 'جزيرة الريم - أبوظبي');
  const home = { userName: fullName, addressType: 'Home', formattedAddress: place };
  const saved = { addressObject: home, addressCount: 2 };
  const popups = {
    ConfirmAddressPopup: { ...saved, note: say('You pay when they arrive.', 'تدفع عند الاستلام.') },
    'ConfirmAddressPopup, nobody comes there': {
      ...saved,
      obstacle: say('We don’t visit this address yet', 'لا نزور هذا العنوان بعد'),
    },
    'ConfirmAddressPopup, unread': {
      addressCount: 0,
      unread: { message: say('We couldn’t load your addresses.', 'تعذّر تحميل عناوينك.'), onRetry: nothing },
    },
    'ConfirmAddressPopup, no address': { addressCount: 0 },
  };
  return (
    <>
      <Specimen name="SelectedAddress">
        <SelectedAddress
          HCCart
          fullName={fullName}
          address={`1704, Marina Heights 2, ${place}`}
          typeOfAddress=""
          onChangePress={nothing}
        />
      </Specimen>
      <Specimen name="SelectedAddress, none yet">
        <SelectedAddress HCCart onAddAddressPress={nothing} ErrorStatus />
      </Specimen>
      {Object.entries(popups).map(([name, state]) => (
        <Opener key={name} name={name}>
          {(isOpen, close) => (
            <ConfirmAddressPopup
              changeAddressPress={nothing}
              ConfirmPress={nothing}
              onPressAdd={nothing}
              visible={isOpen}
              onClose={close}
              {...state}
            />
          )}
        </Opener>
      ))}
    </>
  );
}
