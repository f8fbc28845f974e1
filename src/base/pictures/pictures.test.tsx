/*
 * Renders the pictures of the image tables one by one and checks that each passes on its test ID
 * and takes the given size.
 */
import { render, screen } from '@testing-library/react-native';
import { ActivityImages } from './activityImages';
import { AppointmentIcons } from './appointmentIcons';
import { CommonImages } from './commonImages';
import { DoctorImages } from './doctorImages';
import { HomecareImages } from './homecareImages';
import { HomeImages } from './homeImages';
import { InsuranceImages } from './insuranceImages';
import { LoginImages } from './loginImages';
import { PharmacyImages } from './pharmacyImages';
import type { Picture } from './picture';
import { ProfileImages } from './profileImages';

const tables: Record<string, Record<string, Picture>> = {
  ActivityImages,
  AppointmentIcons,
  CommonImages,
  DoctorImages,
  HomeImages,
  HomecareImages,
  InsuranceImages,
  LoginImages,
  PharmacyImages,
  ProfileImages,
};

// Each entry is a name and a table. The name only fills in `%s`.
test.each(Object.entries(tables))(
  'every picture of %s draws in the size it is given',
  async (_, pictures) => {
    for (const [name, Image] of Object.entries(pictures)) {
      await render(<Image size={32} testID={name} />);
      // Also finds pictures that are hidden from screen readers.
      const element = screen.getByTestId(name, { includeHiddenElements: true });
      expect(element).toHaveStyle({ width: 32, height: 32 });
      // Leaves a clean screen for the next picture.
      await screen.unmount();
    }
  },
);
