import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import type { BlockProps } from '../logic/components';
import { OneBanner } from './grids';

const isExpressZone = ({ epharmacy }: RootState) =>
  Boolean(epharmacy.updateUserZone?.data?.additionalInfo?.some(zone => zone.express === true));

interface BannerVersions {
  name: string;
  standardImageMobile: string;
  standardDeepLink: string;
  expressImageMobile: string;
  expressDeepLink: string;
}

/** A banner with a second version for users in zones with express delivery. */
export function ExpressBanner({ data, identifier }: BlockProps<BannerVersions>) {
  const { id, name, title, standardImageMobile, standardDeepLink } = data;
  const standard = { mobile: standardImageMobile, mobileLink: standardDeepLink };
  const express = { mobile: data.expressImageMobile, mobileLink: data.expressDeepLink };
  const banner = { id, name: name ?? title, ...(useSelector(isExpressZone) ? express : standard) };
  return <OneBanner data={{ ...data, title: undefined, media: [banner] }} identifier={identifier} />;
}
