import { createAudioPlayer, setAudioModeAsync, type AudioPlayer } from 'expo-audio';

/** Sounds that belong together, each ready to be played at once. */
export interface Sounds<Name extends string> {
  /** From its start, also while it still sounds. */
  play: (name: Name) => void;
  free: () => void;
}

const mode = {
  playsInSilentMode: true,
  interruptionMode: 'mixWithOthers',
  allowsRecording: false,
  shouldPlayInBackground: false,
  shouldRouteThroughEarpiece: false,
} as const;

/** Loads the sounds. They also play on a phone that is switched to silent, since somebody has asked for them. */
export function loadSounds<Name extends string>(files: Record<Name, number>): Sounds<Name> {
  let players: Partial<Record<Name, AudioPlayer>> = {};
  try {
    void setAudioModeAsync(mode).catch(() => {});
    for (const name in files) players[name] = createAudioPlayer(files[name]);
  } catch {
    // A phone that can't play them goes on without sounds.
  }
  return {
    play(name) {
      const player = players[name];
      if (!player?.isLoaded) return;
      player.pause();
      player.seekTo(0).then(
        () => players[name] && player.play(),
        () => {},
      );
    },
    free() {
      const all = Object.values<AudioPlayer | undefined>(players);
      players = {};
      for (const player of all) player?.remove();
    },
  };
}
