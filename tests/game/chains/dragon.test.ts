import { afterAll, afterEach, describe, expect, it } from 'vitest';
import { GameatrDefine } from '#game/config/GameatrDefine';
import type { DragonBody } from '#game/module/fight/entity/DragonBody';
import type { ChainsWorld } from '#game/module/ModeChains/game/ChainsWorld';
import { MCDragoMutilation } from '#game/module/ModeChains/game/MCDragoMutilation';
import type { MCDragon } from '#game/module/ModeChains/game/MCDragon';
import { chapterStage, disarm, kill, killAll, leaveChapter, openChapter } from './chapterStage';

const INVINCIBLE = 9991;
/** A chapter of one dragon that comes from outside. */
const PLAIN = 8;
const stage = await chapterStage();
afterEach(() => leaveChapter(stage));
afterAll(() => stage.end());

async function crawling(id: number, seconds: number): Promise<[MCDragon, ChainsWorld]> {
  const world = await openChapter(stage, { id });
  disarm(world);
  await stage.seconds(seconds);
  return [world.chainsList[0], world];
}

/** Joints on the field, from the tail to the head. */
const joints = (dragon: MCDragon) =>
  dragon.bodyList
    .toReversed()
    .flatMap((section: DragonBody) => section.itemList.filter(({ active }) => active));

const widestGap = (dragon: MCDragon): number => {
  const chain = joints(dragon);
  return Math.max(...chain.slice(1).map((joint, i) => joint.position.distance(chain[i].position)));
};

describe('a dragon', () => {
  it('crawls as one chain, without a gap', async () => {
    const [dragon] = await crawling(PLAIN, 12);
    expect(joints(dragon).length).toBeGreaterThan(50);
    expect(widestGap(dragon)).toBeLessThan(60);
  });

  it('falls back by about the length of a section that dies, closes the gap, and then crawls on', async () => {
    const [dragon] = await crawling(PLAIN, 12);
    const before = dragon.curIndex;
    const pace = dragon.maxSpeed;
    const [first] = dragon.bodyList;
    const { size } = first;
    kill(first);
    expect(dragon.curIndex).toBe(before - (size - 2));
    expect(dragon.retreatDifference).toBe(25);
    await stage.seconds(0.7);
    expect(dragon.retreatDifference).toBe(100);
    await stage.seconds(1.5);
    expect(widestGap(dragon)).toBeLessThan(60);
    expect(dragon.maxSpeed).toBeCloseTo(pace, 0);
    expect(dragon.curIndex).toBeGreaterThan(before - size);
  });

  it('holds the field on which it began, until it is near the hero', async () => {
    const [dragon] = await crawling(2, 1);
    const stepBack = (share: number): number => {
      const place = Math.round(share * dragon.pathList.length);
      dragon.curIndex = place;
      kill(dragon.bodyList[0]);
      return place - dragon.curIndex;
    };
    expect(stepBack(0.3)).toBe(0);
    expect(stepBack(0.9)).toBeGreaterThan(6);
  });

  it('leaves with its last section, however few it had', async () => {
    const [dragon, world] = await crawling(PLAIN, 0.1);
    dragon.roundMonster.length = 4;
    await stage.seconds(3);
    expect(dragon.bodyList).toHaveLength(3);
    killAll(dragon);
    expect(world.chainsList).toEqual([]);
  });

  it('stays when its first sections die before the others have come', async () => {
    const [dragon, world] = await crawling(PLAIN, 0.9);
    expect(dragon.bodyList.length).toBeGreaterThan(0);
    killAll(dragon);
    expect(world.chainsList).toEqual([dragon]);
  });

  it('forgets its trail after a long way, but nothing on which a section stands', async () => {
    const [dragon, world] = await crawling(PLAIN, 1);
    world.mainRole!.addBuff(INVINCIBLE);
    dragon.property!.base.speed = 600;
    dragon.updateProperty();
    let isForgotten = false;
    for (let second = 0; second < 200; second++) {
      const before = dragon.footprint.length;
      await stage.frames(15, 1 / 15);
      isForgotten ||= dragon.footprint.length < before;
      expect(widestGap(dragon)).toBeLessThan(300);
    }
    expect(isForgotten).toBe(true);
  });

  it('is held as a whole when one of its sections freezes', async () => {
    const [dragon] = await crawling(PLAIN, 8);
    const ice = { id: 1, name: '', rarity: 1, type: 2, time: 1, attr: [GameatrDefine.freeze], value: [[1]] };
    dragon.bodyList[2].addBuffByData(ice);
    const place = dragon.node.position.clone();
    await stage.seconds(0.9);
    expect(dragon.node.position.distance(place)).toBe(0);
    await stage.seconds(0.5);
    expect(dragon.node.position.distance(place)).toBeGreaterThan(5);
  });
});

describe('a circling dragon', () => {
  it('keeps the places of its sections: a dead one leaves a gap', async () => {
    const [dragon] = await crawling(19, 8);
    expect(dragon).toBeInstanceOf(MCDragoMutilation);
    const [, , third] = dragon.bodyList;
    const before = dragon.curIndex;
    const place = third.curIndex;
    kill(dragon.bodyList[1]);
    await stage.frame();
    expect(dragon.curIndex).toBeGreaterThanOrEqual(before);
    expect(Math.abs(third.curIndex - place)).toBeLessThan(3);
  });
});
