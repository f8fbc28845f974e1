import { HeroBannerCarousel } from '../components/HeroBannerCarousel';
import { toComponents } from '../logic/components';

interface Props {
  /** The block from the content service, with its banners. */
  entry?: { banners?: Record<string, unknown>[] };
}

/** Low banners for a screen that doesn't consist of blocks. Hidden if there are none. */
export function Banners({ entry }: Props) {
  if (!Array.isArray(entry?.banners)) return null;
  const block = {
    ...entry,
    __component: 'banner.promotional-banner',
    reportedAs: 'Hero Banner',
    media: entry.banners,
  };
  const [data] = toComponents({ data: { sections: [{ components: [block] }] } });
  return data ? <HeroBannerCarousel data={data} identifier="account" /> : null;
}
