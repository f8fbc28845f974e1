/**
 * The parameters of every route by its name. Each feature adds its own, beside its screens:
 * `declare module '@/App/navigation/routes' { interface Routes { CartScreen: { cartId: string } } }`
 */
export interface Routes {}

export type RouteName = keyof Routes & string;
