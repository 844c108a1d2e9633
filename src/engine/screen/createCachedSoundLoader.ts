import type { AudioClip } from '../assets';
import { log } from '../core/log';

/**
 * Returns a function that creates the sound of a clip. If that fails, the function resolves to null. Clips with the
 * same source share their sound, which is only created once.
 */
export function createCachedSoundLoader<Source extends object, Sound, More extends unknown[]>(
  createSound: (source: Source, ...more: More) => Promise<Sound>,
): (clip: AudioClip, ...more: More) => Promise<Sound | null> {
  const sounds = new WeakMap<Source, Promise<Sound | null>>();
  return (clip, ...more) => {
    const source = clip.soundSource as Source;
    const cachedSound = sounds.get(source);
    if (cachedSound) return cachedSound;
    const sound = createSound(source, ...more).catch((error) => {
      log.error(`Could not create the sound "${clip.path}"`, error);
      return null;
    });
    sounds.set(source, sound);
    return sound;
  };
}
