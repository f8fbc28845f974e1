import { Fragment } from 'react';
import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { drawable, drawBlock } from '../components/drawBlock';
import { useContentPage } from '../logic/useContentPage';

/** The blocks of a short page, as a part of another screen. */
export function PageBlocks({ identifier }: { identifier: string }) {
  const person = useSelector(signedInAccount).userId || 'guest';
  return drawable(useContentPage(identifier).components).map((data, index) => (
    <Fragment key={index}>{drawBlock({ data, identifier }, person)}</Fragment>
  ));
}
