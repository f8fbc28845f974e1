import type { RequestState } from './signals';

export type Slots = Record<string, RequestState | undefined>;

/** The top-level keys that contain the slots of requests. They exist even if no feature has declared such a request. */
export const slotKeys = [
  'velmocore',
  'teleconsultant',
  'epharmacy',
  'dod',
  'homecare',
  'homeScreenReducer',
] as const;
export type SlotKey = (typeof slotKeys)[number];

/** @public The same keys, by the names that pages outside this repository use. The last key contains nothing. */
export const ReducerKeys = {
  VELMO_CORE_REDUCER: 'velmocore',
  TELE_CONSULTANT_REDUCER: 'teleconsultant',
  EPHARMACY_REDUCER: 'epharmacy',
  EPHARMACY_NOT_PERSIST_REDUCER: 'epharmacyNotPersist',
  DOD_REDUCER: 'dod',
  HOMECARE_REDUCER: 'homecare',
  HOME_SCREEN_REDUCER: 'homeScreenReducer',
  COMMON_UTILS_REDUCER: 'commonUtilsReducer',
} as const;

/** Slots that other modules read, too. Each request declares the type of its slot here, in its own module. */
export interface CoreSlots extends Slots {}
export interface PharmacySlots extends Slots {}

/** The slices under "app". */
export interface AppState {}

/** The whole store. Each slice declares its own key here, in its own module. */
export interface RootState extends Record<SlotKey, Slots> {
  app: AppState;
  velmocore: CoreSlots;
  epharmacy: PharmacySlots;
}
