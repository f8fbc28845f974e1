import { Fragment } from 'react';
import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { drawable, drawBlock } from '../components/drawBlock';
import { useContentPage } from '../logic/useContentPage';

/** Shows the blocks of a short page within another screen. */
export function PageBlocks({ identifier }: { identifier: string }) {
  const userId = useSelector(signedInAccount).userId || 'guest';
  return drawable(useContentPage(identifier).components).map((data, index) => (
    <Fragment key={index}>{drawBlock({ data, identifier }, userId)}</Fragment>
  ));
}
