import type { RequestState } from './signals';

export type Slots = Record<string, RequestState | undefined>;

/** The top-level keys that hold the slots of requests, whether a feature has declared any or not. */
export const slotKeys = [
  'velmocore',
  'teleconsultant',
  'epharmacy',
  'dod',
  'homecare',
  'homeScreenReducer',
] as const;
export type SlotKey = (typeof slotKeys)[number];

/** @public The same keys by the names that pages outside this repository know. Nothing stands under the last one. */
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

/** Slots that others read than the module of their request: each says its type here, beside its declaration. */
export interface CoreSlots extends Slots {}
export interface PharmacySlots extends Slots {}

/** The slices under "app". */
export interface AppState {}

/** The whole store. Each slice adds its own key here, beside its declaration. */
export interface RootState extends Record<SlotKey, Slots> {
  app: AppState;
  velmocore: CoreSlots;
  epharmacy: PharmacySlots;
}
