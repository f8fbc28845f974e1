import { useEffect, useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { subModuleCodes } from '@/base/constants/app';
import { useCustomTheme } from '@/base/theme/orbisk';
import { temporaryFiles } from '@/platform/temporaryFiles';
import { CustomActionSheet } from './CustomActionSheet';
import type { PickedFile } from './files';
import { DELETE_PHOTO, createPickingHandlers, type PickingOptions } from './pickingHandlers';
import { imagePickerStyles } from './styles';

interface ImagePickerProps extends PickingOptions {
  show: boolean;
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  message?: string;
  automation?: object;
}

function createCopiesList() {
  const uris: string[] = [];
  return {
    keep: (files: PickedFile[]) => void uris.push(...files.map(({ uri }) => uri)),
    drop: () => temporaryFiles.drop(...uris.splice(0)),
  };
}

/**
 * Lets the user pick photos and documents: with the camera, from the photo library or in the file browser. The screen
 * gets temporary copies, which are deleted when the picker unmounts.
 */
export function ImagePicker({ show, title, titleStyle, message, automation, ...options }: ImagePickerProps) {
  const toastStyles = imagePickerStyles(useCustomTheme(subModuleCodes.ZEKO));
  const [copies] = useState(createCopiesList);
  useEffect(() => copies.drop, [copies]);
  const { optionSelected } = createPickingHandlers(
    {
      ...options,
      onChooseImage(picked?: PickedFile | PickedFile[], ...rest) {
        copies.keep([picked ?? []].flat());
        options.onChooseImage(picked, ...rest);
      },
    },
    toastStyles,
  );
  return (
    <CustomActionSheet
      visible={show}
      hide={options.hide}
      title={title}
      titleStyle={titleStyle}
      message={message}
      options={options.actions}
      cancelButtonIndex={options.actions.length - 1}
      destructiveButtonIndex={options.actions.indexOf(DELETE_PHOTO)}
      onPress={optionSelected}
      automation={automation}
    />
  );
}
