import { linkValues } from './run/links';
import { placeValues } from './run/places';
import { sessionValues } from './run/session';
import { shoppingValues } from './run/shopping';

/** Values of the current run only, which are lost when the app closes. Add a new value to the table of its topic. */
const table = { ...linkValues, ...placeValues, ...sessionValues, ...shoppingValues };

type Table = typeof table;
type WidenLiteral<Value> = Value extends boolean ? boolean : Value extends string ? string : Value;
type Values = { -readonly [Name in keyof Table]: WidenLiteral<Table[Name]['initial']> };

/** The methods that read or set a value. Their names are those in the table. */
type Getters = {
  [
    Name in keyof Table as Table[Name] extends { get: infer Method extends string } ? Method : never
  ]: () => Values[Name];
};
type Setters = {
  [
    Name in keyof Table as Table[Name] extends { set: infer Method extends string } ? Method : never
  ]: Table[Name] extends { isOptional: true }
    ? (value?: Values[Name]) => void
    : (value: Values[Name]) => void;
};

interface Row {
  initial: unknown;
  get?: string;
  set?: string;
  /** Calling the setter without a value resets the value. */
  isOptional?: true;
}
const rows = Object.entries<Row>(table);

/** Creates new records and lists each time: callers may add items, which must not be there for the next user. */
function createInitialValue({ initial }: Row) {
  if (Array.isArray(initial)) return [...initial];
  return initial && typeof initial === 'object' ? { ...initial } : initial;
}
const createInitialValues = () =>
  Object.fromEntries(rows.map(([name, row]) => [name, createInitialValue(row)])) as Values;
const values = createInitialValues();

const accessors: Record<string, unknown> = {};
for (const [name, row] of rows) {
  const { get, set, isOptional } = row;
  const field = name as keyof Values;
  if (get) accessors[get] = () => values[field];
  if (set)
    accessors[set] = (value: unknown) =>
      void (values[field] = (value === undefined && isOptional ? createInitialValue(row) : value) as never);
}

const manager = {
  ...(accessors as Getters & Setters),

  /** All values, read-only. */
  values: values as Readonly<Values>,

  /** Resets all values except `isSplashProcessed`. */
  resetInstance() {
    Object.assign(values, createInitialValues(), { isSplashProcessed: values.isSplashProcessed });
  },

  setWaitingStateForProduct(sku: string) {
    values.waitingForProductStock = [...new Set(values.waitingForProductStock).add(sku)];
  },
  removeWaitingStateForStock(sku: string) {
    values.waitingForProductStock = values.waitingForProductStock.filter(waitingSku => waitingSku !== sku);
  },
  getWaitingStateForProduct: (sku: string) => values.waitingForProductStock.includes(sku),
  resetWaitingStateForProduct() {
    values.waitingForProductStock = [];
  },
};

export const UserManager = { getInstance: () => manager };

/**
 * Pages outside this repository use this name to read the values of the pharmacy.
 *
 * @public
 */
export const PharmacyManager = { getInstance: () => manager };
