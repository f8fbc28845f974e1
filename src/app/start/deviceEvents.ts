import type { AppUpdateRecord } from '@/app/container/forcedUpdate/versions';
import type { UserZone } from '@/base/store/singletons/run/places';
import type { ViewConfig } from '@/features/health/data/healthOnboarding';
import type { CartLine } from '@/features/pharmacy/data/localCart';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import type { LocationSelectionParams } from '@/features/places/logic/addressScreenParams';
import type { LocationMessage } from '@/features/places/logic/locationHints';
import type { ChannelEvent } from '@/platform/push/types';
import type { ProfileEntry } from '@/server/session/profileEntry';

/** The address that the user chose for a prescription, with the object that was passed to the address screen. */
type PrescriptionAddress = LocationSelectionParams['appointmentObject'] & {
  address: SavedAddress;
  /** A message that the order has a new address. */
  showMessage?: string;
};

declare module '@/platform/events' {
  /** `undefined`: the event has no data. */
  interface DeviceEvents {
    // Events of the phone and the server.
    EventReminder: ChannelEvent;
    /** The versions that the server still supports. */
    onAppUpdateFlag: AppUpdateRecord;

    // Asks open sheets to close. `ModalClosed` follows.
    CloseAllModals: undefined;
    ModalClosed: undefined;

    // Another address is in use.
    refreshPageAfterLocationUpdate: SavedAddress;
    ResetPackageCheckout: SavedAddress;
    orderPrescriptionIntiated: PrescriptionAddress;
    /** Shows a hint next to the line with the area, or hides it. The toast about it has been shown already. */
    ShowTooltipAndToast: LocationMessage;

    // Data has changed, and has to be read again.
    /** The visible screen may be outdated: a link has opened it again, or a task from another screen has ended. */
    OpenedAgain: undefined;
    callOrderAndUpcommingAppointmentAPIOnHome: undefined;
    /** For the screens of the health profile. */
    UpdateData: undefined;
    /** For the invitations to the health profile. */
    HealthBannersChanged: undefined;
    /** For the health data on the home page. */
    UpdateFeed: undefined;
    /** All cards that the health profile shows. */
    ViewConfig: ViewConfig;
    /** The server knows who has invited this user, so there are coupons. */
    ReferralKnown: undefined;
    /** The SKU of a product whose back-in-stock message the user has turned on or off. */
    NotifiedForOOS: string;

    // The user has pressed a button, and another part of the screen reacts.
    /** The id of the order in which something is missing. */
    askAboutMissingItems: string;
    uploadPomRxPressed: undefined;

    // Nothing in this repository listens to the other events, but pages outside it do.
    ResetePharmacyCheckout: SavedAddress;
    ResetOffersPage: SavedAddress | undefined;
    /** A user who is signed in has moved to another delivery zone. */
    OnUserAddressChange: object;
    /** A prescription is now for another patient. */
    profileSwitch: ProfileEntry;
    /** The user has chosen the current address again. */
    ResetAddressFlag: undefined;
    /** All lines of the cart. */
    setCartInfo: CartLine[];
    onUpdateUserZone: UserZone;
    /** Visits at home are booked, and no longer in the cart. */
    ResetHcCart: undefined;
    /** False when a link from outside starts to open, true when it has finished. */
    initialDeeplinkProcessed: boolean;
  }
}
