import type { ImageStyle, StyleProp } from 'react-native';
import { isValidUrl } from '@/base/helpers/links';
import { Graphic } from '@/components/images/Graphic';
import type { AccountRow } from '@/features/account/data/accountPage';
import { useImageConstant } from '../logic/imageConstant';
import { getAutomationProps } from './rowProps';

/** The picture of a row: from a URL, or one of the app's own pictures. */
export function RowPicture({ data, style }: { data: AccountRow; style: StyleProp<ImageStyle> }) {
  const builtInPicture = useImageConstant(data.image);
  return (
    <Graphic
      source={isValidUrl(data.image) ? data.image : builtInPicture}
      style={style}
      {...getAutomationProps(data.imageAutomationID)}
    />
  );
}
