import type { ImageStyle, StyleProp } from 'react-native';
import { useImageConstant } from '../logic/imageConstant';
import { isValidUrl } from '@/base/helpers/links';
import { Graphic } from '@/components/images/Graphic';
import type { AccountRow } from '@/features/account/data/accountPage';
import { marked } from './rowProps';

/** The picture of a row, wherever it lies. */
export function RowPicture({ data, style }: { data: AccountRow; style: StyleProp<ImageStyle> }) {
  const ownPicture = useImageConstant(data.image);
  return (
    <Graphic
      source={isValidUrl(data.image) ? data.image : ownPicture}
      style={style}
      {...marked(data.imageAutomationID)}
    />
  );
}
