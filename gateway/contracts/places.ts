import { withDuty, type AnswerFields } from './answerFilter.ts';
import type { RequiredFields } from './requestCheck.ts';

const savedAddress = 'userId latLong formattedAddress? selected';

export const requiredFields: RequiredFields<typeof answerFields> = {
  'POST /api/address-service/v1/addresses': savedAddress,
  'PUT /api/address-service/v1/addresses': `id ${savedAddress}`,
  'GET /api/address-service/v1/addresses/default': 'getDefaultAddress',
  'POST /api/zone-service/v1/zones': 'latitude longitude',
  'POST /api/zone-service/v1/zones/lookup': 'latlong[]{ lat long }',
  'GET /api/zone-service/v1/user-zone': 'deviceId',
  'GET /api/zone-service/v1/location': 'latLong',
  'POST /api/user-common-service/v1/area-leads': 'user_area? email? mobile?',
};

const address =
  'id userId selected addressType primary flatNumber buildingName landmark userName mobileNumber country cityName locality stateName postalCode subAreaName countryName neighborhood areaName premiseName streetName latLong formattedAddress';

const zones = withDuty(
  'data additionalInfo',
  '`data` is a list of zone ids, even if there is only one. Otherwise the home page doesn’t load.',
);

export const answerFields = {
  'GET /api/address-service/v1/addresses': `data[]{ ${address} }`,
  'POST /api/address-service/v1/addresses': 'data{ addressId } message',
  'PUT /api/address-service/v1/addresses': 'data{ addressId } message',
  'DELETE /api/address-service/v1/addresses/:id': 'status',
  'POST /api/zone-service/v1/zones': zones,
  'POST /api/zone-service/v1/zones/lookup': 'body[]{ lat long zone }',
  'GET /api/zone-service/v1/user-zone': zones,
  'GET /api/address-service/v1/addresses/default': `data[]{ ${address} }`,
  'GET /api/zone-service/v1/location/default': `data{ ${address} }`,
  'GET /api/zone-service/v1/location': `data{ ${address} }`,
  'POST /api/user-common-service/v1/area-leads': 'status',
} satisfies AnswerFields;
