import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import type { Patient } from 'fhir/r4';

/**
 * The parameters of every route by its name. Each feature adds its own, beside its screens:
 * `declare module '@/base/navigation/routes' { interface Routes { CartScreen: { cartId: string } } }`
 */
export interface Routes {}

export type RouteName = keyof Routes & string;

/** What a screen is given: `function Cart({ route: { params } }: ScreenProps<'CartScreen'>)`. */
export interface ScreenProps<Name extends RouteName> {
  route: { params: Routes[Name] };
}

/**
 * Parameters of every route on the way to a booking. Whoever opens it says for whom: the compiler asks for it. With
 * `undefined` it is whoever is chosen for new bookings by then.
 */
export interface ForPatient {
  profileId: string | undefined;
}

/** Parameters of a page on which another patient can be chosen. */
export interface ChoosesPatient {
  /** Tells the page before who was chosen instead. */
  onPatient?: (patient: Patient) => void;
}

interface ScreenView {
  screen_name?: string;
  page_type?: string;
  pellio_category?: string;
  page_id?: string;
}

/** Parameters of a route whose views are reported. They usually stand in its `initialParams`. */
export interface ScreenViewParams extends ScreenView {
  /** Set by the screen itself. With the switch below its view is reported once they are there. */
  dynamic_props?: ScreenView;
  should_use_dynamicProps?: boolean;
}

/** The same as a type, which navigators want. */
export type AllRoutes = { [Name in RouteName]: Routes[Name] };

/** For `useNavigation`, where a screen opens another of its kind over itself, or gives its place to one. */
export type StackNavigation = NativeStackNavigationProp<AllRoutes>;

declare global {
  namespace ReactNavigation {
    interface RootParamList extends AllRoutes {}
  }
}
