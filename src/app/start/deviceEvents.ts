import type { AppUpdateRecord } from '@/app/container/forcedUpdate/versions';
import type { UserZone } from '@/base/store/singletons/run/places';
import type { ViewConfig } from '@/features/health/data/healthOnboarding';
import type { CartLine } from '@/features/pharmacy/data/localCart';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import type { LocationSelectionParams } from '@/features/places/logic/journey';
import type { LocationMessage } from '@/features/places/logic/locationHints';
import type { ChannelEvent } from '@/platform/push/types';
import type { ProfileEntry } from '@/server/session/profileEntry';

/** The address that was chosen for a prescription, with what the journey to it was given. */
type PrescriptionAddress = LocationSelectionParams['appointmentObject'] & {
  address: SavedAddress;
  /** Says that the order has a new address. */
  showMessage?: string;
};

declare module '@/platform/events' {
  /** `undefined` stands for an event that carries nothing. */
  interface DeviceEvents {
    // The phone and the server.
    EventReminder: ChannelEvent;
    /** The versions that the server still serves. */
    onAppUpdateFlag: AppUpdateRecord;

    // Open sheets are asked to close, and have closed.
    CloseAllModals: undefined;
    ModalClosed: undefined;

    // Another address counts from now on.
    refreshPageAfterLocationUpdate: SavedAddress;
    ResetPackageCheckout: SavedAddress;
    orderPrescriptionIntiated: PrescriptionAddress;
    /** Shows a hint at the line that names the area, or takes it away. Its toast has been shown already. */
    ShowTooltipAndToast: LocationMessage;

    // Something has changed and is to be read again.
    /** The page in front may be old: a link has led there once more, or something that was begun elsewhere has ended. */
    OpenedAgain: undefined;
    callOrderAndUpcommingAppointmentAPIOnHome: undefined;
    /** The health profile, for its own screens. */
    UpdateData: undefined;
    /** The health profile, for the invitations to it. */
    HealthBannersChanged: undefined;
    /** The health profile, for what the home shows of it. */
    UpdateFeed: undefined;
    /** Which cards of the health profile are shown: all of them. */
    ViewConfig: ViewConfig;
    /** The server knows by whose code somebody has come, which brings coupons. */
    ReferralKnown: undefined;
    /** The SKU of a product whose return to the stock somebody wants to hear of, or wanted to. */
    NotifiedForOOS: string;

    // A press that another part of the page answers.
    /** The order that lacks something. */
    askAboutMissingItems: string;
    uploadPomRxPressed: undefined;

    // Nobody in this repository listens to the rest. Pages outside it do, so they are sent all the same.
    ResetePharmacyCheckout: SavedAddress;
    ResetOffersPage: SavedAddress | undefined;
    /** Somebody who has signed in has moved to another delivery zone. */
    OnUserAddressChange: object;
    /** A prescription is for another patient than before. */
    profileSwitch: ProfileEntry;
    /** The address in use was chosen once more. */
    ResetAddressFlag: undefined;
    /** All lines of the cart. */
    setCartInfo: CartLine[];
    onUpdateUserZone: UserZone;
    /** Visits at home are booked, and leave the cart. */
    ResetHcCart: undefined;
    /** False when a link from outside begins to open, true when it has ended. */
    initialDeeplinkProcessed: boolean;
  }
}
