import { AudioClip } from '#engine';
import { browserSoundDevice } from '#engine/browser/soundDevice';

/** Renders a short sound, and then displays its duration as the title of the page. */
async function renderClick(): Promise<void> {
  const clip = new AudioClip({ seconds: 0.1 });
  const sound = await browserSoundDevice.getSoundBuffer(clip, new AudioContext());
  document.title = `${sound?.duration} s`;
}

void renderClick();
