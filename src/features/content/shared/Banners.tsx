import { HeroBannerCarousel } from '../components/HeroBannerCarousel';
import { toComponents } from '../logic/components';

interface Props {
  /** As the content service gives it: the banners, and what the block has of its own. */
  entry?: { banners?: Record<string, unknown>[] };
}

/** Low banners on a page that isn't composed of blocks. Nothing without any. */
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
