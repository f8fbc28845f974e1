/*
 * Declares three requests of the 'epharmacy' group: the default address, the zone of this device,
 * and a change of zone to a new point. The first two only supply a `send` that makes the call,
 * while the third runs a saga of its own, because a failure there goes to the caller and not to
 * the slot.
 */
import { call, put } from 'redux-saga/effects';
import { EndpointConst } from '@/App/network/endpoints/endpoints';
import { requests, type RequestCommand } from '@/App/network/requests';
import { get, post, type TokenRecord } from '@/App/network/send';
import { authorizeRequest } from '@/App/network/tokenCheck';
import type { UserZone } from '@/common/helpers/zones';
import { device } from '@/platform/device';

interface Point {
  lat: number | string;
  long: number | string;
}

const zoneOf = ({ lat, long }: Point, token: TokenRecord): Promise<UserZone> =>
  post(EndpointConst.BASE_URL + EndpointConst.UPDATE_ZONE, token, { latitude: lat, longitude: long });

export const addresses = requests('epharmacy', {
  getDefaultUserAddress: {
    command: 'GET_DEFAULT_USER_ADDRESS',
    signal: 'GET_DEFAULT_USER_ADDRESS_API',
    slot: 'defaultUserAddress',
    owner: 'everyone',
    // What it is to be the default of stands in the command itself.
    send: (_: unknown, token, { address }): Promise<{ data?: Record<string, any>[] }> =>
      get(`${EndpointConst.BASE_URL}${EndpointConst.GET_USER_ADDRESS_API}/${address}`, token),
  },
  getUserZone: {
    command: 'GET_USER_ZONE',
    signal: 'GET_USER_ZONE_API',
    slot: 'getUserZone',
    // The device's id is awaited before the address is put together, and encoded so that no
    // character in it can break the query.
    send: async (_: unknown, token): Promise<UserZone> =>
      get(
        `${EndpointConst.BASE_URL}${EndpointConst.GET_USER_ZONE}?deviceId=${encodeURIComponent(await device.id())}`,
        token,
      ),
  },
  updateZone: {
    command: 'UPDATE_ZONE',
    signal: 'UPDATE_ZONE_API',
    slot: 'updateUserZone',
    serve: 'every',
    // Where the zone of a new place can't be had, the last one still counts: its slot hears of no failure.
    *work(
      { params, onSuccess, onFailure }: RequestCommand<Point, UserZone>,
      signals,
    ): Generator<any, any, any> {
      try {
        // The inner `yield` runs first, so the request has its token before it starts. A failure
        // of either step ends in the `catch`.
        const answer = yield call(zoneOf, params!, yield call(authorizeRequest));
        // The slot gets the answer before the caller's callback runs.
        yield put(signals.success(answer));
        onSuccess?.(answer);
      } catch (error) {
        onFailure?.(error as never);
      }
    },
  },
});

export const { getUserZone } = addresses.commands;
