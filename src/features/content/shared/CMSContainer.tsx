import type { ReactNode } from 'react';
import { ErrorBody } from '@/components/screen/QueryBody';
import { drawable } from '../components/drawBlock';
import { CMSContentRenderer } from '../components/CMSContentRenderer';
import { HeaderContainer, type SkyBehind } from '../components/HeaderContainer';
import { HomepageSkeleton } from '../components/HomepageSkeleton';
import { isHeader, MY_RADIA, withHeader } from '../logic/components';
import { useContentPage } from '../logic/useContentPage';

interface Props {
  /** "zeko" for the home page, else the name of a landing page. */
  identifier: string;
  /** Replaces the bar with the page's title and the back button. */
  header?: ReactNode;
  /** A picture behind that bar, in place of its colour. */
  sky?: SkyBehind;
  /**
   * Shown between the search and the banners. When the page scrolls, a compact form is shown below the search that
   * stays.
   */
  belowSearch?: (isCompact: boolean) => ReactNode;
}

/** A page that editors compose. Give each page a `key` of its own. */
export function CMSContainer({ identifier, header: ownBar, sky, belowSearch }: Props) {
  const page = useContentPage(identifier);
  const { header, blocks } = withHeader(page.components);
  // The header is the same component before and after the page is read, so that a touch at that moment isn't lost.
  return (
    <CMSContentRenderer
      components={blocks}
      identifier={identifier}
      header={
        identifier === MY_RADIA ? null : (
          <HeaderContainer
            data={header}
            title={page.components[0]?.screenTitle}
            identifier={identifier}
            sky={sky}
            belowSearch={belowSearch?.(false)}
          >
            {ownBar}
          </HeaderContainer>
        )
      }
      headerColor={page.components.find(isHeader)?.backgroundColor}
      belowSearch={belowSearch?.(true)}
      empty={
        page.isLoading ? (
          <HomepageSkeleton />
        ) : (
          drawable(page.components).length === 0 && <ErrorBody error={page.error} onRetry={page.loadAgain} />
        )
      }
    />
  );
}
