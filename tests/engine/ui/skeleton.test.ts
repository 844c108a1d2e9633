import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import {
  Animation,
  AnimationClip,
  Skeleton,
  SkeletonData,
  Sprite,
  SpriteFrame,
  Texture,
  type TrackEntry,
} from '#engine';
import { Stage } from '#engine/headless/stage';
import { box, drawnBy } from './scenery';

const data = new SkeletonData({
  size: [80, 120],
  bones: [
    { name: 'arm', parent: 'body', x: 10, y: 0, angle: 90 },
    { name: 'body', x: 0, y: 50 },
  ],
  slots: [
    { name: 'slot01', bone: 'body', image: 'img/body' },
    { name: 'hand', bone: 'arm', image: 'img/hand', x: 5, alpha: 0.5 },
  ],
  skins: { bare: { hand: null } },
  animations: {
    in: {
      length: 1,
      events: [
        [0, 'begin'],
        [0.5, 'half'],
      ],
    },
    loop: {
      length: 0.5,
      bones: {
        body: {
          x: [
            [0, 0],
            [0.5, 20],
          ],
          scaleX: [
            [0, 2, 'step'],
            [0.4, 1],
          ],
        },
      },
    },
  },
});

data.loaded(
  ['img/body', 'img/hand'].map((path) => {
    const frame = new SpriteFrame(new Texture({ width: 10, height: 10 }));
    frame.path = path;
    return frame;
  }),
);

let stage: Stage;
let skeleton: Skeleton;
const notes: string[] = [];
beforeEach(() => {
  stage = Stage.create();
  skeleton = box(0, 0).addComponent(Skeleton);
  notes.length = 0;
  skeleton.setCompleteListener((entry: TrackEntry) => notes.push(`end of ${entry.animation}`));
  skeleton.setEventListener((_entry, event) => notes.push(event));
});
afterEach(() => stage.end());

describe('a skeleton', () => {
  it('gives its node the size of the figure, with the origin between the feet', () => {
    skeleton.skeletonData = data;
    const { width, height, anchorX, anchorY } = skeleton.node;
    expect([width, height, anchorX, anchorY]).toEqual([80, 120, 0.5, 0]);
    expect(skeleton.animationNames).toEqual(['in', 'loop']);
    skeleton.skeletonData = new SkeletonData({ ...data.rig, centred: true });
    expect(skeleton.node.anchorY).toBe(0.5);
  });

  it('plays a queue: all once, the last one for ever, and tells of events and rounds', async () => {
    skeleton.skeletonData = data;
    skeleton.playQueue(['in', 'loop']);
    await stage.frames(9, 0.1);
    expect([skeleton.animation, notes]).toEqual(['in', ['begin', 'half']]);
    await stage.frames(3, 0.1);
    expect([skeleton.animation, notes.at(-1)]).toEqual(['loop', 'end of in']);
    await stage.frames(10, 0.1);
    expect(notes.slice(3)).toEqual(['end of loop', 'end of loop']);
  });

  it('waits as long as told, also when nothing plays before', async () => {
    skeleton.skeletonData = data;
    skeleton.addAnimation(0, 'in', false, 1);
    await stage.frames(9, 0.1);
    expect(notes).toEqual([]);
    await stage.frames(2, 0.1);
    expect(notes).toEqual(['begin']);
  });

  it('changes nothing for names that the figure does not have', () => {
    skeleton.skeletonData = data;
    skeleton.setAnimation(0, 'loop', true);
    expect(skeleton.setAnimation(0, 'fiy', true)).toBeNull();
    skeleton.setSkin('none');
    expect([skeleton.animation, skeleton.findSlot('none')]).toEqual(['loop', null]);
  });

  it('stands still while paused, and follows all its speeds', async () => {
    skeleton.skeletonData = data;
    const entry = skeleton.setAnimation(0, 'in', false)!;
    skeleton.setPause(true);
    await stage.seconds(2);
    expect(notes).toEqual([]);
    skeleton.setPause(false);
    skeleton.timeScale = 2;
    entry.timeScale = 2;
    await stage.frames(3, 0.1);
    expect(notes).toEqual(['begin', 'half', 'end of in']);
  });

  it('starts anew when it is reset, even with the same figure', async () => {
    skeleton.reset(data).playQueue(['in']);
    const held = skeleton.attachNode('arm');
    skeleton.setPause(true);
    skeleton.reset(data);
    await stage.frame();
    expect([skeleton.animation, skeleton.paused, held.isValid]).toEqual(['', false, false]);
  });

  it('tells nothing more of what a listener has taken away', async () => {
    skeleton.skeletonData = data;
    skeleton.setEventListener((_entry, event) => {
      notes.push(event);
      skeleton.reset(data);
    });
    skeleton.setAnimation(0, 'in', true);
    await stage.frame(2.5);
    expect([skeleton.animation, notes]).toEqual(['', ['begin']]);
  });

  it('lets a listener start something else', async () => {
    skeleton.skeletonData = data;
    skeleton.setCompleteListener(() => skeleton.setAnimation(0, 'loop', true));
    skeleton.setAnimation(0, 'in', true);
    await stage.seconds(1.2);
    expect(skeleton.animation).toBe('loop');
  });
});

describe('a frame clip', () => {
  it('shows its pictures in turn and tells when it is over', async () => {
    const frames = [1, 2, 3].map(() => new SpriteFrame(new Texture({ width: 10, height: 10 })));
    const sprite = box(10, 10).addComponent(Sprite);
    const animation = sprite.addComponent(Animation);
    animation.addClip(AnimationClip.fromFrames(frames, 10), 'boom');
    animation.node.on('finished', (name) => notes.push(name));
    animation.play('boom');
    await stage.frames(2, 0.08);
    expect(frames.indexOf(sprite.spriteFrame!)).toBe(1);
    await stage.frames(3, 0.08);
    expect([frames.indexOf(sprite.spriteFrame!), notes, animation.isPlaying]).toEqual([2, ['boom'], false]);
  });
});

it('draws slots where their bones are', async () => {
  skeleton.skeletonData = data;
  expect(drawnBy(skeleton.node).map(({ at }) => at)).toEqual([
    [-5, 45, 5, 55],
    // Turned a quarter: right and top change places.
    [15, 50, 5, 60],
  ]);
  skeleton.setAnimation(0, 'loop', true);
  await stage.frames(1, 0.25);
  expect(drawnBy(skeleton.node)[0].at).toEqual([0, 45, 20, 55]);
  skeleton.setSkin('bare');
  skeleton.findSlot('slot01')!.alpha = 0.5;
  const drawn = drawnBy(skeleton.node);
  expect([drawn.length, drawn[0].tint >>> 24]).toEqual([1, 128]);
});
