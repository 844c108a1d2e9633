import type { AudioClip } from '../assets';
import { log } from '../core/log';

/** Makes what is played for each clip, once for all that have the same source. Null when it can't be made. */
export function makeSounds<Source extends object, Sound, More extends unknown[]>(
  make: (source: Source, ...more: More) => Promise<Sound>,
): (clip: AudioClip, ...more: More) => Promise<Sound | null> {
  const sounds = new WeakMap<Source, Promise<Sound | null>>();
  return (clip, ...more) => {
    const source = clip.source as Source;
    const known = sounds.get(source);
    if (known) return known;
    const making = make(source, ...more).catch((error) => {
      log.error(`The sound "${clip.path}" could not be made`, error);
      return null;
    });
    sounds.set(source, making);
    return making;
  };
}
