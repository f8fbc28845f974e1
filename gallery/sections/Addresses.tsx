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
  const popup = {
    changeAddressPress: nothing,
    ConfirmPress: nothing,
    onPressAdd: nothing,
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
      <Opener name="ConfirmAddressPopup">
        {(isOpen, close) => (
          <ConfirmAddressPopup
            {...popup}
            visible={isOpen}
            onClose={close}
            addressObject={home}
            addressCount={2}
          />
        )}
      </Opener>
      <Opener name="ConfirmAddressPopup, no address">
        {(isOpen, close) => (
          <ConfirmAddressPopup {...popup} visible={isOpen} onClose={close} addressCount={0} />
        )}
      </Opener>
    </>
  );
}
