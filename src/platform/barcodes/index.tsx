import { CameraView } from 'expo-camera';
import { StyleSheet } from 'react-native';
import type { BarcodeCameraProps } from './types';

export const hasTorch = true;

/** Shows the picture of the phone's back camera, and reads the barcodes of products. */
export const BarcodeCamera = ({ isReading, isTorchOn, onRead, onMissing }: BarcodeCameraProps) => (
  <CameraView
    style={StyleSheet.absoluteFill}
    facing="back"
    enableTorch={isTorchOn}
    barcodeScannerSettings={{ barcodeTypes: ['ean13', 'ean8', 'upc_a', 'datamatrix'] }}
    onBarcodeScanned={isReading ? ({ data }) => onRead(data) : undefined}
    onMountError={onMissing}
  />
);
