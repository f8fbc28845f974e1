import { Fragment } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { blocks } from '../components/blocks';
import { drawBlock } from '../components/drawBlock';
import { useContentPage } from '../logic/useContentPage';

/** The blocks of a short page, for the middle of another screen. */
export function PageBlocks({ identifier }: { identifier: string }) {
  const person = useSelector((state: RootState) => state.userReducer.loggedInUser.userId) || 'guest';
  return useContentPage(identifier)
    .components.filter(({ __component }) => blocks[__component])
    .map((data, index) => <Fragment key={index}>{drawBlock({ data, identifier }, person)}</Fragment>);
}
