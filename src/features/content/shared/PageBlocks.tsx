import { Fragment } from 'react';
import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { getKnownBlocks, renderBlock } from '../components/renderBlock';
import { useContentPage } from '../logic/useContentPage';

/** Shows the blocks of a short page within another screen. */
export function PageBlocks({ identifier }: { identifier: string }) {
  const userId = useSelector(signedInAccount).userId || 'guest';
  return getKnownBlocks(useContentPage(identifier).components).map((data, index) => (
    <Fragment key={index}>{renderBlock({ data, identifier }, userId)}</Fragment>
  ));
}
