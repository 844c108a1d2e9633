/*
 * Plays clips through Sound on a fake audio context and checks what would be audible. Sound
 * connects the nodes that the fake creates, and heardSounds follows these connections from each
 * source to the destination. The fake's clock stands still and sounds may start asynchronously, so
 * a test has to set currentTime and await settle itself before it looks at the result.
 */
import { expect, it, vi } from 'vitest';
import type { AudioClip } from '#engine';
import { Sound } from '#engine/screen/Sound';

interface FakeNode {
  gain?: { value: number };
  connectedTo?: FakeNode;
  connect?(target: FakeNode): void;
}

interface FakeSource extends FakeNode {
  buffer: { name: string };
  loop: boolean;
  /** Position at which the sound has started, in seconds, or undefined if it isn't playing. */
  position?: number;
  onended?: () => void;
}

/** An audio context that is suspended until the player touches the screen. It records what would be heard. */
class FakeAudioContext {
  state = 'suspended';
  currentTime = 0;
  onstatechange?: () => void;
  readonly destination: FakeNode = {};
  readonly sources: FakeSource[] = [];

  createGain(): FakeNode {
    return this.createNode({ gain: { value: 1 } });
  }

  createBufferSource(): FakeSource {
    const source = this.createNode({
      playbackRate: { value: 1 },
      // The closures run after the assignment, so they change the finished node that heardSounds
      // reads. The requested time is ignored, and a start without a position counts as 0.
      start: (_time = 0, position = 0) => void Object.assign(source, { position }),
      // Stopping doesn't call onended, so a test that needs the natural end of a clip has to call
      // it.
      stop: () => void Object.assign(source, { position: undefined }),
    }) as FakeSource;
    this.sources.push(source);
    return source;
  }

  async resume(): Promise<void> {
    // The state changes before the promise is returned, so heardSounds is up to date directly
    // after the call.
    this.state = 'running';
    this.onstatechange?.();
  }

  async suspend(): Promise<void> {
    this.state = 'suspended';
  }

  /** Name, volume and start position of each sound that the player hears now. */
  get heardSounds(): [name: string, volume: number, position: number][] {
    return this.sources.flatMap((source) => {
      let volume = 1;
      let node: FakeNode | undefined = source;
      // Multiplies the gains on the way: an effect volume of 0.5 behind a gain of 0.5 gives 0.25.
      // If the chain breaks off before the destination, node ends up undefined and the source
      // counts as silent.
      for (; node && node !== this.destination; node = node.connectedTo) volume *= node.gain?.value ?? 1;
      const isHeard = this.state === 'running' && node && source.position !== undefined;
      return isHeard ? [[source.buffer.name, volume, source.position!]] : [];
    });
  }

  private createNode(fields: object): FakeNode {
    const node: FakeNode = {
      ...fields,
      connect: (target) => {
        node.connectedTo = target;
      },
    };
    return node;
  }
}

const createClip = (name: string) => ({ name, duration: 10 }) as AudioClip;

/** Resolves when all sounds that were requested are playing. */
const settle = () => new Promise((resolve) => setTimeout(resolve));

function createSound() {
  const context = new FakeAudioContext();
  // Stays without effect until Sound hands over its gesture callback.
  let unlock = () => {};
  const sound = new Sound({
    open: () => context as unknown as AudioContext,
    getSoundBuffer: (clip) => clip as unknown as AudioBuffer,
    onUserGesture: (onGesture) => {
      unlock = onGesture;
    },
  });
  const touchScreen = () => {
    unlock();
    return settle();
  };
  return { sound, context, touchScreen };
}

it('music starts with the first touch, continues where it was paused, and is replaced by other music', async () => {
  const { sound, context, touchScreen } = createSound();
  sound.setMusicVolume(0.5);
  sound.playMusic(createClip('lobby'));
  await settle();
  expect(context.heardSounds).toEqual([]);
  await touchScreen();
  expect(context.heardSounds).toEqual([['lobby', 0.5, 0]]);
  // The lobby clip lasts 10 seconds, so after 14 seconds it has played once in full and must
  // continue at 14 - 10 = 4.
  context.currentTime = 14;
  sound.pauseMusic();
  expect(context.heardSounds).toEqual([]);
  sound.resumeMusic();
  await settle();
  expect(context.heardSounds).toEqual([['lobby', 0.5, 4]]);
  sound.playMusic(createClip('battle'));
  await settle();
  expect(context.heardSounds).toEqual([['battle', 0.5, 0]]);
  sound.stopMusic();
  expect(context.heardSounds).toEqual([]);
});

it('a sound effect has its own volume, reports its end, and is silent while the page is hidden', async () => {
  const { sound, context, touchScreen } = createSound();
  await touchScreen();
  const onFinished = vi.fn();
  sound.setEffectsVolume(0.5);
  sound.playEffect(createClip('hit'), false, 0.5, onFinished);
  const laser = sound.playEffect(createClip('laser'), true);
  await settle();
  expect(context.heardSounds).toEqual([
    ['hit', 0.25, 0],
    ['laser', 0.5, 0],
  ]);
  sound.hide();
  expect(context.heardSounds).toEqual([]);
  sound.show();
  sound.stopEffect(laser);
  expect(context.heardSounds).toEqual([['hit', 0.25, 0]]);
  expect(onFinished).not.toHaveBeenCalled();
  // The hit was requested before the laser, so its source comes first.
  context.sources[0].onended!();
  expect(onFinished).toHaveBeenCalledOnce();
});
