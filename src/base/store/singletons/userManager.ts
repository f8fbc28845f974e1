import { linkValues } from './run/links';
import { placeValues } from './run/places';
import { sessionValues } from './run/session';
import { shoppingValues } from './run/shopping';

/** What is known of the current run only; it ends with the process. A new value goes into the table of its subject. */
const table = { ...linkValues, ...placeValues, ...sessionValues, ...shoppingValues };

type Table = typeof table;
type Widened<Value> = Value extends boolean ? boolean : Value extends string ? string : Value;
type Values = { -readonly [Name in keyof Table]: Widened<Table[Name]['initial']> };

/** The methods that read or set a value, each by the name that its row gives it. */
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
  /** Set without a value, it is as at first. */
  isOptional?: true;
}
const rows = Object.entries<Row>(table);

/** Records and lists are new each time: whoever reads one may add to it, and the next person must not find that. */
function atFirst({ initial }: Row) {
  if (Array.isArray(initial)) return [...initial];
  return initial && typeof initial === 'object' ? { ...initial } : initial;
}
const startValues = () => Object.fromEntries(rows.map(([name, row]) => [name, atFirst(row)])) as Values;
const values = startValues();

const accessors: Record<string, unknown> = {};
for (const [name, row] of rows) {
  const { get, set, isOptional } = row;
  const field = name as keyof Values;
  if (get) accessors[get] = () => values[field];
  if (set)
    accessors[set] = (value: unknown) =>
      void (values[field] = (value === undefined && isOptional ? atFirst(row) : value) as never);
}

const manager = {
  ...(accessors as Getters & Setters),

  /** Every value, to read. */
  values: values as Readonly<Values>,

  /** Resets all values, except that the splash is over. */
  resetInstance() {
    Object.assign(values, startValues(), { isSplashProcessed: values.isSplashProcessed });
  },

  setWaitingStateForProduct(sku: string) {
    values.waitingForProductStock = [...new Set(values.waitingForProductStock).add(sku)];
  },
  removeWaitingStateForStock(sku: string) {
    values.waitingForProductStock = values.waitingForProductStock.filter(waiting => waiting !== sku);
  },
  getWaitingStateForProduct: (sku: string) => values.waitingForProductStock.includes(sku),
  resetWaitingStateForProduct() {
    values.waitingForProductStock = [];
  },
};

export const UserManager = { getInstance: () => manager };

/**
 * By this name pages outside this repository ask for the values of the pharmacy.
 *
 * @public
 */
export const PharmacyManager = { getInstance: () => manager };
