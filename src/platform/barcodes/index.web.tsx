import { BarcodeDetector, prepareZXingModule } from 'barcode-detector/ponyfill';
import { useEffect, useEffectEvent, useRef } from 'react';
import type { BarcodeCameraProps } from './types';

/** Few browsers can switch on the light. */
export const hasTorch = false;

const SCAN_INTERVAL_MS = 200;
const formats = ['ean_13', 'ean_8', 'upc_a', 'data_matrix'] as const;

// Load the library's file from the app's own server. By default, the library loads it from its maker's server.
prepareZXingModule({ overrides: { locateFile: () => '/barcode-reader.wasm' } });

const stopCamera = (stream?: MediaStream) => stream?.getTracks().forEach(track => track.stop());

/** Shows the camera's picture, and reads barcodes with a library, since few browsers can do this themselves. */
export function BarcodeCamera({ isReading, onRead, onMissing }: BarcodeCameraProps) {
  const video = useRef<HTMLVideoElement>(null);
  const reportMissing = useEffectEvent(onMissing);
  const reportCode = useEffectEvent(onRead);

  useEffect(() => {
    let isMounted = true;
    let stream: MediaStream | undefined;
    async function open() {
      stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } });
      if (isMounted && video.current) video.current.srcObject = stream;
      else stopCamera(stream);
    }
    open().catch(() => isMounted && reportMissing());
    return () => {
      isMounted = false;
      stopCamera(stream);
    };
  }, []);

  useEffect(() => {
    if (!isReading) return;
    const detector = new BarcodeDetector({ formats: [...formats] });
    let isDetecting = false;
    const timer = setInterval(async () => {
      if (isDetecting || !video.current?.videoWidth) return;
      isDetecting = true;
      try {
        for (const { rawValue } of await detector.detect(video.current)) reportCode(rawValue);
      } catch {
        // The barcode may be readable in the next picture.
      } finally {
        isDetecting = false;
      }
    }, SCAN_INTERVAL_MS);
    return () => clearInterval(timer);
  }, [isReading]);

  return (
    <video
      ref={video}
      autoPlay
      playsInline
      muted
      style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }}
    />
  );
}
