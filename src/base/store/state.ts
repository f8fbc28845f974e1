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
