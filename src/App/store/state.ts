import type { RequestState } from './signals';

export type Slots = Record<string, RequestState | undefined>;

/** The slices under "app". */
export interface AppState {}

/** The whole store. Each slice adds its own key here, beside its declaration. */
export interface RootState {
  app: AppState;
  velmocore: Slots;
  teleconsultant: Slots;
  epharmacy: Slots;
  dod: Slots;
  homecare: Slots;
  homeScreenReducer: Slots;
}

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
