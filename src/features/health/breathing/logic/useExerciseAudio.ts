import { useEffect, useRef } from 'react';
import { loadSounds, type Sounds } from '@/platform/sounds';

const bell = require('../../../../../assets/sounds/cuebell.mp3') as number;

/** The sounds of each voice for the steps, so that users don't have to look at the screen. */
const voices = {
  /** A tone that rises while breathing in, and falls while breathing out. */
  quillo: {
    breatheIn: require('../../../../../assets/sounds/breathe_in.mp3') as number,
    breatheOut: require('../../../../../assets/sounds/breathe_out.mp3') as number,
    hold: require('../../../../../assets/sounds/hold.mp3') as number,
  },
  bell: { breatheIn: bell, breatheOut: bell, hold: bell },
};
export type Voice = keyof typeof voices | 'disabled';

const end = require('../../../../../assets/sounds/endingbell.mp3') as number;
type Cue = keyof (typeof voices)['quillo'] | 'end';

/** Loads the sounds of a voice while the screen is open, and plays them by name. */
export function useExerciseAudio(voice: Voice) {
  const sounds = useRef<Sounds<Cue>>(undefined);
  useEffect(() => {
    if (voice === 'disabled') return;
    const loaded = loadSounds({ ...voices[voice], end });
    sounds.current = loaded;
    return () => {
      sounds.current = undefined;
      loaded.free();
    };
  }, [voice]);
  return (name: Cue) => sounds.current?.play(name);
}
