import { Fragment } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { drawable, drawBlock } from '../components/drawBlock';
import { useContentPage } from '../logic/useContentPage';

/** The blocks of a short page, as a part of another screen. */
export function PageBlocks({ identifier }: { identifier: string }) {
  const person = useSelector((state: RootState) => state.userReducer.loggedInUser.userId) || 'guest';
  return drawable(useContentPage(identifier).components).map((data, index) => (
    <Fragment key={index}>{drawBlock({ data, identifier }, person)}</Fragment>
  ));
}
