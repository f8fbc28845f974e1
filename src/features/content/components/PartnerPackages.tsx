import { isRoute, navigationRef } from '@/base/navigation/ref';
import { PartnerRow } from '@/features/packages/shared/PartnerRow';
import { usePartnerPackages } from '@/features/packages/shared/usePartnerPackages';
import type { BlockProps } from '../logic/components';
import { useBlockAnalytics } from '../logic/useBlockAnalytics';
import { BlockFrame } from './BlockFrame';

const LIST = 'PackageListing';

/** A row of the partner's packages. It is hidden if there are none. */
export function PartnerPackages({ data }: BlockProps) {
  const { screen_name, page_type } = useBlockAnalytics();
  const packages = usePartnerPackages();
  if (!packages.length) return null;
  return (
    <BlockFrame
      data={data}
      onViewAll={isRoute(LIST) ? () => navigationRef.navigate(LIST, { category: data.title }) : undefined}
    >
      <PartnerRow
        packages={packages}
        analyticsContext={{ section_name: data.title, screen_name, page_type }}
      />
    </BlockFrame>
  );
}
