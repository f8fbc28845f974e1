import { createAudioPlayer, setAudioModeAsync, type AudioPlayer } from 'expo-audio';

/** A set of sounds that are loaded together, so that each can be played immediately. */
export interface Sounds<Name extends string> {
  /** Plays a sound from its beginning, even if the sound is already playing. */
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

/** Loads the sounds. They also play if the phone is silent, since the user has started them. */
export function loadSounds<Name extends string>(files: Record<Name, number>): Sounds<Name> {
  let players: Partial<Record<Name, AudioPlayer>> = {};
  try {
    void setAudioModeAsync(mode).catch(() => {});
    for (const name in files) players[name] = createAudioPlayer(files[name]);
  } catch {
    // If the phone can't play the sounds, the app continues without them.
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
      const allPlayers = Object.values<AudioPlayer | undefined>(players);
      players = {};
      for (const player of allPlayers) player?.remove();
    },
  };
}
