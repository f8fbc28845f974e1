import { BarcodeDetector, prepareZXingModule } from 'barcode-detector/ponyfill';
import { useEffect, useEffectEvent, useRef } from 'react';
import type { BarcodeCameraProps } from './types';

/** Few browsers can light it. */
export const hasTorch = false;

const EVERY_MS = 200;
const formats = ['ean_13', 'ean_8', 'upc_a'] as const;

// The file comes with the application, not from its maker's address.
prepareZXingModule({ overrides: { locateFile: () => '/barcode-reader.wasm' } });

const stop = (stream?: MediaStream) => stream?.getTracks().forEach(track => track.stop());

/** What the camera sees. A browser has no reader of its own that knows the codes of products. */
export function BarcodeCamera({ isReading, onRead, onMissing }: BarcodeCameraProps) {
  const video = useRef<HTMLVideoElement>(null);
  const tellMissing = useEffectEvent(onMissing);
  const tellRead = useEffectEvent(onRead);

  useEffect(() => {
    let isHere = true;
    let stream: MediaStream | undefined;
    async function open() {
      stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } });
      if (isHere && video.current) video.current.srcObject = stream;
      else stop(stream);
    }
    open().catch(() => isHere && tellMissing());
    return () => {
      isHere = false;
      stop(stream);
    };
  }, []);

  useEffect(() => {
    if (!isReading) return;
    const detector = new BarcodeDetector({ formats: [...formats] });
    let isLooking = false;
    const timer = setInterval(async () => {
      if (isLooking || !video.current?.videoWidth) return;
      isLooking = true;
      try {
        const [found] = await detector.detect(video.current);
        if (found) tellRead(found.rawValue);
      } catch {
        // The next picture may be readable.
      } finally {
        isLooking = false;
      }
    }, EVERY_MS);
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
