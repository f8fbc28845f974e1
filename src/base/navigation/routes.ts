import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import type { Patient } from 'fhir/r4';

/**
 * The parameters of all routes, by the routes' names. Each feature declares its own routes, beside its screens:
 * `declare module '@/base/navigation/routes' { interface Routes { CartScreen: { cartId: string } } }`
 */
export interface Routes {}

export type RouteName = keyof Routes & string;

/** The props of a screen: `function Cart({ route: { params } }: ScreenProps<'CartScreen'>)`. */
export interface ScreenProps<Name extends RouteName> {
  route: { params: Routes[Name] };
}

/**
 * A parameter of all routes that lead to a booking, so that the compiler asks every caller for the patient. With
 * `undefined`, it is the patient who is selected for new bookings when the screen opens.
 */
export interface ForPatient {
  profileId: string | undefined;
}

/** A parameter of screens on which the user can choose another patient. */
export interface CanChangePatient {
  /** Tells the previous screen which patient was chosen. */
  onPatient?: (patient: Patient) => void;
}

interface ScreenView {
  screen_name?: string;
  page_type?: string;
  pellio_category?: string;
  page_id?: string;
}

/** The parameters of a route whose views are reported to analytics. They are usually part of its `initialParams`. */
export interface ScreenViewParams extends ScreenView {
  /** The screen sets these itself. With `should_use_dynamicProps`, the view is only reported after that. */
  dynamic_props?: ScreenView;
  should_use_dynamicProps?: boolean;
}

/** `Routes` as a type alias, since navigators don't accept an interface. */
export type AllRoutes = { [Name in RouteName]: Routes[Name] };

/** The type for `useNavigation` in a screen that opens a second instance of a screen, or replaces itself. */
export type StackNavigation = NativeStackNavigationProp<AllRoutes>;

declare global {
  namespace ReactNavigation {
    interface RootParamList extends AllRoutes {}
  }
}
