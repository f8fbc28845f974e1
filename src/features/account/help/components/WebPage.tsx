import { useImperativeHandle, useRef } from 'react';
import { PageBody } from '@/components/websitePage/PageBody';
import type { WebPageHandle } from '@/platform/webPage';
import type { WebPageProps } from './webPageProps';

const SCROLL_TO_TOP = "window.scrollTo({ top: 0, left: 0, behavior: 'smooth' }); true;";

/** A page of a website in the room that is given to it. */
export function WebPage({ uri, ref }: WebPageProps) {
  const view = useRef<WebPageHandle>(null);
  useImperativeHandle(ref, () => ({
    scrollToTop: () => view.current?.injectJavaScript(SCROLL_TO_TOP),
  }));
  return <PageBody ref={view} source={{ uri }} />;
}
