import { afterAll, afterEach, describe, expect, it } from 'vitest';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { Manager } from '#game/manager/Manager';
import type { DragonBody } from '#game/module/fight/entity/DragonBody';
import type { ChapterWorld } from '#game/module/ModeChains/game/ChapterWorld';
import { MCDragoMutilation } from '#game/module/ModeChains/game/MCDragoMutilation';
import type { MCDragon } from '#game/module/ModeChains/game/MCDragon';
import {
  createGameWithRecordedPopUps,
  disarmHero,
  killDragon,
  killSegment,
  leaveChapter,
  startChapter,
} from './chapterFixtures';

const INVINCIBILITY_BUFF_ID = 9991;
/** A chapter with a single dragon, which starts off-screen. */
const SINGLE_DRAGON_CHAPTER_ID = 8;
const game = await createGameWithRecordedPopUps();
// Dragons never become enraged by chance, because the tests compare their speeds.
Manager.vo.switchVo.dragonCrzay = [];
afterEach(() => leaveChapter(game));
afterAll(() => game.end());

async function openChapterWithCrawlingDragon(id: number, seconds: number): Promise<[MCDragon, ChapterWorld]> {
  const world = await startChapter(game, { id });
  disarmHero(world);
  await game.runSeconds(seconds);
  return [world.chainsList[0], world];
}

/** Returns the visible joints of all segments, from the tail to the head. */
const getVisibleJoints = (dragon: MCDragon) =>
  dragon.bodyList
    .toReversed()
    .flatMap((segment: DragonBody) => segment.itemList.filter(({ active }) => active));

const getWidestGap = (dragon: MCDragon): number => {
  const joints = getVisibleJoints(dragon);
  return Math.max(...joints.slice(1).map((joint, i) => joint.position.distance(joints[i].position)));
};

describe('a dragon', () => {
  it('crawls as one chain without gaps', async () => {
    const [dragon] = await openChapterWithCrawlingDragon(SINGLE_DRAGON_CHAPTER_ID, 12);
    expect(getVisibleJoints(dragon).length).toBeGreaterThan(50);
    expect(getWidestGap(dragon)).toBeLessThan(60);
  });

  it('retreats by about the length of a destroyed segment, closes the gap, and then crawls on', async () => {
    const [dragon] = await openChapterWithCrawlingDragon(SINGLE_DRAGON_CHAPTER_ID, 12);
    const before = dragon.curIndex;
    const speedBefore = dragon.maxSpeed;
    const [first] = dragon.bodyList;
    const { size } = first;
    killSegment(first);
    expect(dragon.curIndex).toBe(before - (size - 2));
    expect(dragon.retreatDifference).toBe(25);
    await game.runSeconds(0.7);
    expect(dragon.retreatDifference).toBe(100);
    await game.runSeconds(1.5);
    expect(getWidestGap(dragon)).toBeLessThan(60);
    expect(dragon.maxSpeed).toBeCloseTo(speedBefore, 0);
    expect(dragon.curIndex).toBeGreaterThan(before - size);
  });

  it('that started on the field only retreats when it is near the hero', async () => {
    const [dragon] = await openChapterWithCrawlingDragon(2, 1);
    const getRetreatDistance = (share: number): number => {
      const place = Math.round(share * dragon.pathList.length);
      dragon.curIndex = place;
      killSegment(dragon.bodyList[0]);
      return place - dragon.curIndex;
    };
    expect(getRetreatDistance(0.3)).toBe(0);
    expect(getRetreatDistance(0.9)).toBeGreaterThan(6);
  });

  it('is removed together with its last segment, even if it only had a few', async () => {
    const [dragon, world] = await openChapterWithCrawlingDragon(SINGLE_DRAGON_CHAPTER_ID, 0.1);
    dragon.roundMonster.length = 4;
    await game.runSeconds(3);
    expect(dragon.bodyList).toHaveLength(3);
    killDragon(dragon);
    expect(world.chainsList).toEqual([]);
  });

  it("isn't removed if its first segments die before the others have appeared", async () => {
    const [dragon, world] = await openChapterWithCrawlingDragon(SINGLE_DRAGON_CHAPTER_ID, 0.9);
    expect(dragon.bodyList.length).toBeGreaterThan(0);
    killDragon(dragon);
    expect(world.chainsList).toEqual([dragon]);
  });

  it('deletes old positions of its trail, but none where it still has a segment', async () => {
    const [dragon, world] = await openChapterWithCrawlingDragon(SINGLE_DRAGON_CHAPTER_ID, 1);
    world.mainRole!.addBuff(INVINCIBILITY_BUFF_ID);
    dragon.property!.base.speed = 600;
    dragon.updateProperty();
    let hasDeletedPositions = false;
    for (let second = 0; second < 200; second++) {
      const before = dragon.footprint.length;
      await game.runFrames(15, 1 / 15);
      hasDeletedPositions ||= dragon.footprint.length < before;
      expect(getWidestGap(dragon)).toBeLessThan(300);
    }
    expect(hasDeletedPositions).toBe(true);
  });

  it('stops completely while one of its segments is frozen', async () => {
    const [dragon] = await openChapterWithCrawlingDragon(SINGLE_DRAGON_CHAPTER_ID, 8);
    const freezeBuff = {
      id: 1,
      name: '',
      rarity: 1,
      type: 2,
      time: 1,
      attr: [GameatrDefine.freeze],
      value: [[1]],
    };
    dragon.bodyList[2].addBuffByData(freezeBuff);
    const place = dragon.node.position.clone();
    await game.runSeconds(0.9);
    expect(dragon.node.position.distance(place)).toBe(0);
    await game.runSeconds(0.5);
    expect(dragon.node.position.distance(place)).toBeGreaterThan(5);
  });

  it('shows the hit points of a segment with a pickup in their final place as soon as it appears', async () => {
    const [dragon] = await openChapterWithCrawlingDragon(SINGLE_DRAGON_CHAPTER_ID, 0);
    const labelOffsets = new Set<number>();
    for (let frame = 0; frame < 600; frame++) {
      await game.runFrame();
      for (const { lvCfg, LifeLabel, position } of dragon.bodyList)
        if (lvCfg.dropExpRatio && LifeLabel?.node.active)
          labelOffsets.add(Math.round(LifeLabel.node.y - position.y));
    }
    expect(labelOffsets.size).toBe(1);
  });

  it('stops flashing white after a hit, whatever the frame rate', async () => {
    const [dragon] = await openChapterWithCrawlingDragon(SINGLE_DRAGON_CHAPTER_ID, 8);
    const [segment] = dragon.bodyList;
    segment.materialTwinkle();
    // With these frames, the strength reaches exactly 0.
    for (const ms of [16, 16, 16, 18, 34, 17]) await game.runFrame(ms / 1000);
    expect(Math.max(...segment.malss.map((sprite) => sprite.whiteFlashStrength))).toBe(0);
  });
});

describe('a circling dragon', () => {
  it('keeps its segments in place, so that a destroyed segment leaves a gap', async () => {
    const [dragon] = await openChapterWithCrawlingDragon(19, 8);
    expect(dragon).toBeInstanceOf(MCDragoMutilation);
    const [, , third] = dragon.bodyList;
    const before = dragon.curIndex;
    const place = third.curIndex;
    killSegment(dragon.bodyList[1]);
    await game.runFrame();
    expect(dragon.curIndex).toBeGreaterThanOrEqual(before);
    expect(Math.abs(third.curIndex - place)).toBeLessThan(3);
  });
});
