import { useEffect, useRef } from 'react';
import { loadSounds, type Sounds } from '@/platform/sounds';

/** A tone that rises for a breath in and falls for a breath out, so that nobody has to look. */
const files = {
  breatheIn: require('../../../../../assets/sounds/breathe_in.mp3') as number,
  breatheOut: require('../../../../../assets/sounds/breathe_out.mp3') as number,
  hold: require('../../../../../assets/sounds/hold.mp3') as number,
  end: require('../../../../../assets/sounds/endingbell.mp3') as number,
};

/** Loads the sounds while the screen is open, and plays them by name. */
export function useExerciseSounds() {
  const sounds = useRef<Sounds<keyof typeof files>>(undefined);
  useEffect(() => {
    const loaded = loadSounds(files);
    sounds.current = loaded;
    return loaded.free;
  }, []);
  return (name: keyof typeof files) => sounds.current?.play(name);
}
