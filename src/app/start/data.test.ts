/*
 * Checks the declared requests against the lists that are kept by hand: the stored slots, the
 * command modules, the slots and the commands with an answer of their own. The declarations are
 * shared by the whole run and grow as modules load. So the first test has to stay first: it needs
 * a state in which loadAllRequests hasn't run yet. The later tests call it to compare complete
 * sets of names.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { declarations, findWorker } from '@/base/store/declarations';
import { parseCommandName } from '@/base/store/signals';
import type { SlotKey } from '@/base/store/state';
import { store } from '@/base/store/store';
import * as featureCommands from '@/server/network/featureCommands';
import type { RequestRows } from '@/server/network/requestRow';
import { startApplication } from '../../../testing/application';
import { storedSlots, commandModules } from './data';
import { declareSlots } from './slots';
import { startStore } from './store';

/** Loads all modules that declare requests, as if every screen had been opened. */
function loadAllRequests() {
  const source = join(__dirname, '../..');
  for (const file of readdirSync(source, { recursive: true, encoding: 'utf8' })) {
    const path = join(source, file);
    // The lookbehind accepts data.ts and rejects data.test.ts. That also keeps this test out,
    // although it contains the text it searches for. Searching the source first avoids loading
    // modules that declare nothing.
    if (/(?<!\.test)\.tsx?$/.test(file) && readFileSync(path, 'utf8').includes(' = defineRequests('))
      require(path);
  }
}

const getCommandNames = () =>
  declarations.flatMap(({ rows }) => Object.values(rows).map(({ command }) => command));

test('a command that is sent by its name alone gets an answer right after the start', async () => {
  const { gateway } = await startApplication();
  gateway.simulatedFailures.push({ path: '/', mode: 'fail', status: 503, times: 99, ms: 0 });
  // Only a failure settles this promise. If the command succeeded or got no answer, the test would
  // run into its timeout.
  const send = (name: string) =>
    new Promise(onFailure => store.dispatch({ type: `DELTA/${name}`, data: { onFailure } }));
  // The command isn't declared yet, so its module has to be loaded by the sending. The 503 comes
  // from the simulated failure, which shows that the request was really sent, while an unknown
  // name gets a general error.
  expect(getCommandNames()).not.toContain('GET_TOP_DEALS');
  expect(await send('GET_TOP_DEALS')).toMatchObject({ errorCode: 503 });
  expect(await send('NOBODY_DECLARES_THIS')).toEqual({ errorCode: 'NETWORK_ERR' });

  // Taken before the remaining modules load. A command that turns up only afterwards is one that
  // couldn't be sent by its name after the start.
  const namesInList = new Set(getCommandNames());
  loadAllRequests();
  // Add modules that are missing here to `allRequests.ts`.
  expect(getCommandNames().filter(name => !namesInList.has(name))).toEqual([]);
});

test('every slot exists before its request is sent', () => {
  loadAllRequests();
  startStore();
  declareSlots();
  const state = store.getState();
  // A declaration with two keys needs its slot under both. The names are collected as key.slot, so
  // a failure lists exactly what to add.
  const missing = declarations.flatMap(({ keys, rows }) =>
    Object.values(rows).flatMap(({ slot }) =>
      slot ? keys.filter(key => !state[key as SlotKey][slot]).map(key => `${key}.${slot}`) : [],
    ),
  );
  // Add slots that are missing here to `slots.ts`.
  expect(missing).toEqual([]);
  expect(state.epharmacy.wishListMap).toEqual({ isFetching: false, finished: false });
});

/** These commands return only a part of the answer. Pages outside this repository rely on that. */
const commandsWithOwnAnswer = `
  ADD_ITEMS_TO_CART ADD_LIKE_TO_REVIEW ADD_REMOVE_DOCTOR CANCEL_ORDER CREATE_RX_CART DELETE_ITEMS
  DELETE_ITEMS_V2 FACILITY_SEARCH FBT_ADD_TO_CART FBT_PRODUCTS_BY_SEARCH GET_APPOINTMENTS
  GET_AUTO_SUGGESTION_SEARCH
  GET_CART GET_CART_DETAILS GET_CART_FILLERS GET_CART_MARKETING_BANNER GET_CART_TO_ORDER GET_CART_V2
  GET_INSTORE_ORDER_DETAILS GET_INSURANCE_PROVIDERS GET_MY_PRESCRIPTIONDETAILS
  GET_PHARMACY_SEARCH_AUTOSUGGESTION GET_SEARCH_AUTOSUGGESTION GET_TOP_SELLING_PRODUCT GET_WISH_LIST
  GET_WISH_LIST_HOMECARE_SKU_IDS GET_WISH_LIST_SKU_IDS HIT_NOTIFY_ME MERGE_CART_DETAILS
  REMOVE_ITEM_FROM_CART REMOVE_MULTIPLE_ITEMS_FROM_CART SET_PAYMENT_MODE SPECIALITY_SEARCH TELE_SEARCH
  TELE_SEARCH_INSTANTGP_DOCTOR TELE_SEARCH_SLOTS_COUNT TRACK_NOW UPDATE_ITEMS_IN_CART VELMO_ONLINE_ADD_TO_CART`;

test('a page that sends a command by its name gets the whole answer, except from the listed commands', async () => {
  loadAllRequests();
  startStore();
  const answer = {};
  const others: string[] = [];
  for (const { rows } of declarations)
    for (const [name, row] of Object.entries(rows as RequestRows)) {
      // The test works by replacing send, so it covers only rows that are answered through send
      // alone.
      if (!row.send || row.runWorker) continue;
      // The empty answer must not fail a check or be processed for the store. What remains of the
      // row decides what the page receives.
      const rowWithWholeAnswer = {
        ...row,
        token: 'none',
        selectForStore: undefined,
        isValid: undefined,
        onStored: undefined,
      };
      // The replaced rows stay in the shared table for the tests below. They keep their command,
      // signal and slot, which those tests compare.
      Object.assign(rows, { [name]: { ...rowWithWholeAnswer, send: async () => answer } });
      // A row that can't cope with the empty parameters or answer ends in the catch. Its error
      // differs from the answer, so the command is counted among the others.
      const result = await new Promise((onSuccess, onFailure) =>
        store.dispatch({ type: `DELTA/${row.command}`, data: { params: {}, onSuccess, onFailure } }),
      ).catch(error => error);
      // Compared by identity: even an equal copy counts as an answer of its own.
      if (result !== answer) others.push(row.command);
    }
  // The order counts, so a new name has to be inserted where sort puts it, for example GET_CART
  // before GET_CART_DETAILS.
  expect(others.sort()).toEqual(commandsWithOwnAnswer.trim().split(/\s+/));
});

test('each command that an earlier layer sends to a feature loads the module that handles it', async () => {
  for (const [name, load] of Object.entries(commandModules)) {
    await load();
    // The name is on both sides only so that a failure shows which command has no worker.
    expect([name, findWorker(name)]).toEqual([name, expect.anything()]);
  }
  loadAllRequests();
  // The creators are called with an empty record just to read the type of their command.
  const commandNames = Object.values(featureCommands).map(creator =>
    parseCommandName(creator({} as never).type),
  );
  const servedNames = commandNames.filter(name => name && findWorker(name));
  // Works in both directions: a served command without an entry fails, and so does an entry that
  // no creator in featureCommands sends.
  expect(Object.keys(commandModules).sort()).toEqual(servedNames.sort());
});

/**
 * Keeps the repeated occurrences: in ['a', 'b', 'a'] the last one has index 2, but indexOf finds
 * 0, so the result is ['a'].
 */
const getDuplicates = (names: string[]) => names.filter((name, index) => names.indexOf(name) !== index);

test('modules can load in any order: no command, signal or slot is declared twice', () => {
  loadAllRequests();
  const declaredNames = declarations.map(({ keys, rows }) => {
    const rowsWithSlot = Object.values(rows).filter(({ slot }) => slot);
    // Rows of one declaration may share a signal, so the Set counts it once there. The same signal
    // in two declarations is still found as a duplicate.
    return {
      commands: Object.values(rows).map(({ command }) => command),
      signals: [...new Set(rowsWithSlot.map(({ signal, command }) => signal ?? command))],
      slots: rowsWithSlot.flatMap(({ slot }) => keys.map(key => `${key}.${slot}`)),
    };
  });
  // Without any declarations, the checks for duplicates would pass on empty lists.
  expect(declaredNames.length).toBeGreaterThan(10);
  for (const kind of ['commands', 'signals', 'slots'] as const)
    expect(getDuplicates(declaredNames.flatMap(names => names[kind]))).toEqual([]);
});

test('every answer that is stored on the device belongs to a request', () => {
  loadAllRequests();
  const slots = declarations.flatMap(({ keys, rows }) =>
    Object.values(rows).flatMap(({ slot }) => keys.map(key => `${key}.${slot}`)),
  );
  // Catches a slot that was renamed or removed in its declaration but is still listed in
  // storedSlots.
  expect(storedSlots.filter(name => !slots.includes(name))).toEqual([]);
});
