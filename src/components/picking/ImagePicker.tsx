import { useEffect, useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { subModuleCodes } from '@/base/constants/app';
import { useCustomTheme } from '@/base/theme/orbisk';
import { temporaryFiles } from '@/platform/temporaryFiles';
import { CustomActionSheet } from './CustomActionSheet';
import type { PickedFile } from './files';
import { DELETE_PHOTO, pickingSteps, type PickingOptions } from './steps';
import { imagePickerStyles } from './styles';

interface ImagePickerProps extends PickingOptions {
  show: boolean;
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  message?: string;
  automation?: object;
}

function keepCopies() {
  const places: string[] = [];
  return {
    keep: (files: PickedFile[]) => void places.push(...files.map(({ uri }) => uri)),
    drop: () => temporaryFiles.drop(...places.splice(0)),
  };
}

/**
 * Gets pictures and documents from the device: from the camera, the photo library or the file browser. What it hands
 * over are copies, which go with the screen that it stands on.
 */
export function ImagePicker({ show, title, titleStyle, message, automation, ...options }: ImagePickerProps) {
  const toastLook = imagePickerStyles(useCustomTheme(subModuleCodes.ZEKO));
  const [copies] = useState(keepCopies);
  useEffect(() => copies.drop, [copies]);
  const { optionSelected } = pickingSteps(
    {
      ...options,
      onChooseImage(chosen?: PickedFile | PickedFile[], ...about) {
        copies.keep([chosen ?? []].flat());
        options.onChooseImage(chosen, ...about);
      },
    },
    toastLook,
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
