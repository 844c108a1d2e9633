/*
 * Plays animations on a small rig in a headless game and compares recorded events, skeleton state
 * and drawn bounds with fixed values. The rig is built once and shared, while each test gets a new
 * game and a new skeleton whose listeners write to one common list. A test assigns the data,
 * starts or queues an animation, lets game time pass in frames of known length and then checks the
 * result.
 */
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
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { createBox, getDrawnShapes } from './drawnShapes';

/**
 * The arm is listed before its parent, so bones can't be resolved in plain list order. The tests
 * rely on the lengths: "in" lasts 1 second with events at 0 and 0.5, and a round of "loop" lasts
 * 0.5 seconds.
 */
const skeletonData = new SkeletonData({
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

// The paths must equal the image names in the slots. Each picture is 10 × 10, so it reaches 5
// units from the centre of its slot.
skeletonData.finishLoading(
  ['img/body', 'img/hand'].map((path) => {
    const frame = new SpriteFrame(new Texture({ width: 10, height: 10 }));
    frame.path = path;
    return frame;
  }),
);

let game: HeadlessGame;
let skeleton: Skeleton;
const recordedEvents: string[] = [];
beforeEach(() => {
  game = HeadlessGame.create();
  skeleton = createBox(0, 0).addComponent(Skeleton);
  // The listeners and the tests refer to the same array, so it is emptied in place.
  recordedEvents.length = 0;
  // Completed rounds get a prefix and events keep their bare name, so a single list shows the
  // order of both.
  skeleton.setCompletionListener((entry: TrackEntry) => recordedEvents.push(`end of ${entry.animation}`));
  skeleton.setEventListener((_entry, event) => recordedEvents.push(event));
});
afterEach(() => game.end());

describe('a skeleton', () => {
  it('gives its node the size of the rig, with the origin between the feet or in the centre', () => {
    skeleton.skeletonData = skeletonData;
    const { width, height, anchorX, anchorY } = skeleton.node;
    expect([width, height, anchorX, anchorY]).toEqual([80, 120, 0.5, 0]);
    expect(skeleton.animationNames).toEqual(['in', 'loop']);
    // The copy of the rig never gets any pictures, so the anchor has to follow from the rig alone.
    skeleton.skeletonData = new SkeletonData({ ...skeletonData.rig, hasCenteredOrigin: true });
    expect(skeleton.node.anchorY).toBe(0.5);
  });

  it('plays a queue of animations, repeats the last one forever, and reports events and completed rounds', async () => {
    skeleton.skeletonData = skeletonData;
    skeleton.playQueue(['in', 'loop']);
    // After 0.9 seconds both events have fired, but "in" has not ended. At 1.2 seconds "loop" has
    // taken over, and at 2.2 seconds it has completed the rounds that end at about 1.5 and 2.0.
    await game.runFrames(9, 0.1);
    expect([skeleton.animation, recordedEvents]).toEqual(['in', ['begin', 'half']]);
    await game.runFrames(3, 0.1);
    expect([skeleton.animation, recordedEvents.at(-1)]).toEqual(['loop', 'end of in']);
    await game.runFrames(10, 0.1);
    expect(recordedEvents.slice(3)).toEqual(['end of loop', 'end of loop']);
  });

  it('starts an animation after its delay, even if none was playing before', async () => {
    skeleton.skeletonData = skeletonData;
    // The last argument is the delay in seconds: nothing may happen by 0.9, and the event at time
    // 0 is due by 1.1.
    skeleton.queueAnimation(0, 'in', false, 1);
    await game.runFrames(9, 0.1);
    expect(recordedEvents).toEqual([]);
    await game.runFrames(2, 0.1);
    expect(recordedEvents).toEqual(['begin']);
  });

  it('ignores unknown names of animations, skins and slots', () => {
    skeleton.skeletonData = skeletonData;
    skeleton.setAnimation(0, 'loop', true);
    // The failed call must leave "loop" running on the same track.
    expect(skeleton.setAnimation(0, 'fiy', true)).toBeNull();
    skeleton.setSkin('none');
    expect([skeleton.animation, skeleton.findSlot('none')]).toEqual(['loop', null]);
  });

  it('stops while it is paused, and applies both its own speed and that of the animation', async () => {
    skeleton.skeletonData = skeletonData;
    const entry = skeleton.setAnimation(0, 'in', false)!;
    skeleton.setPause(true);
    // Even the event at time 0 is held back, so it comes from the update and not from the call
    // that sets the animation.
    await game.runSeconds(2);
    expect(recordedEvents).toEqual([]);
    skeleton.setPause(false);
    skeleton.timeScale = 2;
    entry.timeScale = 2;
    // The speeds multiply: 0.3 seconds × 2 × 2 gives 1.2 seconds, enough to finish "in". With one
    // factor alone it would only reach 0.6, after "half" but before the end.
    await game.runFrames(3, 0.1);
    expect(recordedEvents).toEqual(['begin', 'half', 'end of in']);
  });

  it('stops its animation and removes attached nodes when it is reset, even with the same data', async () => {
    skeleton.reset(skeletonData).playQueue(['in']);
    const attachedNode = skeleton.createNodeOnBone('arm');
    skeleton.setPause(true);
    // Passing the object that is already in use must still clear everything, including the pause.
    skeleton.reset(skeletonData);
    await game.runFrame();
    expect([skeleton.animation, skeleton.paused, attachedNode.isValid]).toEqual(['', false, false]);
  });

  it('sends no further events of an animation after a listener has reset the skeleton', async () => {
    skeleton.skeletonData = skeletonData;
    skeleton.setEventListener((_entry, event) => {
      recordedEvents.push(event);
      skeleton.reset(skeletonData);
    });
    skeleton.setAnimation(0, 'in', true);
    // One long frame spans both events and two full rounds, so several reports are due in the same
    // update. The reset during the first one has to cancel the rest.
    await game.runFrame(2.5);
    expect([skeleton.animation, recordedEvents]).toEqual(['', ['begin']]);
  });

  it('lets a listener start another animation', async () => {
    skeleton.skeletonData = skeletonData;
    // The new animation is set from inside the callback, while "in" would otherwise begin its next
    // round. At 1.2 seconds "loop" must have won.
    skeleton.setCompletionListener(() => skeleton.setAnimation(0, 'loop', true));
    skeleton.setAnimation(0, 'in', true);
    await game.runSeconds(1.2);
    expect(skeleton.animation).toBe('loop');
  });
});

describe('a frame animation', () => {
  it('shows its pictures one after another, and reports its end', async () => {
    const frames = [1, 2, 3].map(() => new SpriteFrame(new Texture({ width: 10, height: 10 })));
    const sprite = createBox(10, 10).addComponent(Sprite);
    const animation = sprite.addComponent(Animation);
    animation.addClip(AnimationClip.fromFrames(frames, 10), 'boom');
    animation.node.on('finished', (name) => recordedEvents.push(name));
    animation.play('boom');
    // At 10 pictures per second, 0.16 seconds falls into the second picture. After 0.4 seconds the
    // clip of 0.3 seconds is over, and its last picture stays visible.
    await game.runFrames(2, 0.08);
    expect(frames.indexOf(sprite.spriteFrame!)).toBe(1);
    await game.runFrames(3, 0.08);
    expect([frames.indexOf(sprite.spriteFrame!), recordedEvents, animation.isPlaying]).toEqual([
      2,
      ['boom'],
      false,
    ]);
  });
});

// The arm sits at (10, 50), and the hand's offset of 5 along the rotated bone puts its centre at
// (10, 55).
it('draws each slot where its bone is', async () => {
  skeleton.skeletonData = skeletonData;
  expect(getDrawnShapes(skeleton.node).map(({ bounds }) => bounds)).toEqual([
    [-5, 45, 5, 55],
    // The bone is rotated by 90 degrees, so left and right are swapped.
    [15, 50, 5, 60],
  ]);
  skeleton.setAnimation(0, 'loop', true);
  // Halfway through the round the body has moved by 10. Its scale is still 2 because of the step,
  // so the picture is 20 wide and spans 0 to 20.
  await game.runFrames(1, 0.25);
  expect(getDrawnShapes(skeleton.node)[0].bounds).toEqual([0, 45, 20, 55]);
  skeleton.setSkin('bare');
  // The skin removes the hand, which leaves one shape. Its opacity is the top byte of the tint:
  // 0.5 × 255 rounds to 128.
  skeleton.findSlot('slot01')!.alpha = 0.5;
  const drawn = getDrawnShapes(skeleton.node);
  expect([drawn.length, drawn[0].tint >>> 24]).toEqual([1, 128]);
});
