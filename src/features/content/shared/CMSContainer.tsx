import type { ReactNode } from 'react';
import { ErrorBody } from '@/components/screen/QueryBody';
import { CMSContentRenderer } from '../components/CMSContentRenderer';
import { HeaderContainer, type SkyPicture } from '../components/HeaderContainer';
import { HomepageSkeleton } from '../components/HomepageSkeleton';
import { getKnownBlocks } from '../components/renderBlock';
import { isHeader, MY_RADIA, splitHeader } from '../logic/components';
import { useContentPage } from '../logic/useContentPage';

interface Props {
  /** "zeko" for the home page, else the name of a landing page. */
  identifier: string;
  /** Replaces the bar with the page's title and the back button. */
  header?: ReactNode;
  /** A picture behind the page's title, which replaces the background colour. */
  sky?: SkyPicture;
  /**
   * Shown between the search and the banners. After the user has scrolled down, a compact version is shown below the
   * search bar that stays at the top.
   */
  belowSearch?: (isCompact: boolean) => ReactNode;
}

/** Shows a page that editors compose. Give each page its own `key`. */
export function CMSContainer({ identifier, header: customHeader, sky, belowSearch }: Props) {
  const page = useContentPage(identifier);
  const { header, blocks } = splitHeader(page.components);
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
            {customHeader}
          </HeaderContainer>
        )
      }
      headerColor={page.components.find(isHeader)?.backgroundColor}
      belowSearch={belowSearch?.(true)}
      empty={
        page.isLoading ? (
          <HomepageSkeleton />
        ) : (
          getKnownBlocks(page.components).length === 0 && (
            <ErrorBody error={page.error} onRetry={page.reload} />
          )
        )
      }
    />
  );
}
