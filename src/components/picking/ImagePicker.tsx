import type { StyleProp, TextStyle } from 'react-native';
import { subModuleCodes } from '@/base/constants/app';
import { useCustomTheme } from '@/base/theme/orbisk';
import { CustomActionSheet } from './CustomActionSheet';
import { DELETE_PHOTO, pickingSteps, type PickingOptions } from './steps';
import { imagePickerStyles } from './styles';

interface ImagePickerProps extends PickingOptions {
  show: boolean;
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  message?: string;
  automation?: object;
}

/** Gets pictures and documents from the device: from the camera, the photo library or the file browser. */
export function ImagePicker({ show, title, titleStyle, message, automation, ...options }: ImagePickerProps) {
  const toastLook = imagePickerStyles(useCustomTheme(subModuleCodes.ZEKO));
  const { optionSelected } = pickingSteps(options, toastLook);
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
