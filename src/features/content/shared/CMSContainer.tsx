import type { ReactNode } from 'react';
import { ErrorBody } from '@/components/screen/ReadBody';
import { drawable } from '../components/drawBlock';
import { CMSContentRenderer } from '../components/CMSContentRenderer';
import { HeaderContainer, type SkyBehind } from '../components/HeaderContainer';
import { HomepageSkeleton } from '../components/HomepageSkeleton';
import { isHeader, MY_RADIA, withHeader } from '../logic/components';
import { useContentPage } from '../logic/useContentPage';

interface Props {
  /** "zeko" is the home page; any other name is that of a landing page. */
  identifier: string;
  /** Stands in place of the bar with the page's name and the way back. */
  header?: ReactNode;
  /** Stands behind that bar in place of its colour. */
  sky?: SkyBehind;
  /** Stands between the search and the banners, and in a small form below the search that stays when the page scrolls. */
  belowSearch?: (isCompact: boolean) => ReactNode;
}

/** A page that the content service composes. Another page wants another `key`. */
export function CMSContainer({ identifier, header: ownBar, sky, belowSearch }: Props) {
  const page = useContentPage(identifier);
  const { header, blocks } = withHeader(page.components);
  // The head is the same before and after the page has come: a touch on it at that moment isn't lost.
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
