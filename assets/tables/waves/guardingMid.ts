import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { guardingDemoLevel, smallModeLevels } from '../facts/smallModeLevels';
import { createLevels, level, type Row } from './wave';

/*
 * Waves of Hold the Middle. Gates multiply the hero's bullets, and barrels contain buffs. The player loses if a walker
 * gets through.
 */

enum SpawnType {
  Gate = 1,
  Barrel = 3,
  Walker = 5,
}

/** Range in which monsters appear, in pixels from the left edge of the field. */
type Lane = [left: number, right: number];
const LEFT: Lane = [70, 250];
const MIDDLE_LANE: Lane = [300, 450];
const RIGHT: Lane = [500, 680];
const FULL_WIDTH_LANE: Lane = [90, 660];

/** Returns a fixed position for a gate, so that there can be several gates side by side. */
const createFixedArea = (x: number): Row['bronArea'] => [
  [x, x],
  [x, x],
];
const LEFT_GATE = createFixedArea(130);
const CENTER = createFixedArea(375);
const RIGHT_GATE = createFixedArea(620);

/** Number of the operation that the gates display. It stands for multiplication. */
const MULTIPLY = 3;
const createGate = (bronTime: number, bronArea: Row['bronArea'], shots: number): Row => ({
  name: '门',
  typeEx: SpawnType.Gate,
  monId: [101],
  hp: 1,
  atk: 0,
  speed: 170,
  bronTime,
  bronArea,
  dropRatio: [MULTIPLY, shots],
});

const DAMAGE_BUFF = 1;
const FIRE_RATE_BUFF = 2;
const SHOTS_BUFF = 3;
const COMPANION_BUFF = 4;
const PET_BUFF_POOL = 2;

/** Creates a barrel, which breaks after `hp` hits and gives its buff to the hero. */
const createBarrel = (bronTime: number, bronArea: Row['bronArea'], hp: number, buff: number): Row => ({
  name: '木桶',
  typeEx: SpawnType.Barrel,
  monId: [10000],
  hp,
  atk: 0,
  speed: 90,
  bronTime,
  bronArea,
  dropExpRatio: [[Item.buffIdDrop, 1, 100, buff]],
});
const createPetBarrel = (bronTime: number, bronArea: Row['bronArea'], hp: number): Row => ({
  ...createBarrel(bronTime, bronArea, hp, 0),
  dropExpRatio: [[Item.buffSelect, 1, 100, PET_BUFF_POOL]],
});

const createCrowd = (
  monster: number,
  bronTime: number,
  lane: Lane,
  Count: number,
  hp: number,
  more: Partial<Row> = {},
): Row => ({
  name: '僵尸',
  typeEx: SpawnType.Walker,
  monId: [monster],
  bronTime,
  Count,
  bronSpeed: 0.5,
  bronArea: [lane, lane],
  hp,
  speed: 75,
  ...more,
});

/** Factor for the hit points and the armour of walkers, by level. */
const TOUGHNESS_BY_LEVEL = [1.2, 1.1, 1.15];
const toughen = (row: Row, by: number): Row =>
  row.typeEx === SpawnType.Walker
    ? { ...row, hp: Math.ceil(row.hp * by), sheild: row.sheild && Math.ceil(row.sheild * by) }
    : row;

const battles: Row[][] = [
  // This level introduces gates. The better gates are in the lanes with the most enemies.
  [
    createGate(0.2, LEFT_GATE, 3),
    createCrowd(101, 2, LEFT, 5, 10),
    createCrowd(101, 8, MIDDLE_LANE, 5, 10),
    createGate(9, RIGHT_GATE, 8),
    createCrowd(102, 14, RIGHT, 10, 30),
    createCrowd(102, 21, LEFT, 8, 25),
    createGate(24, CENTER, 5),
    createCrowd(103, 28, RIGHT, 14, 50),
    createCrowd(103, 36, MIDDLE_LANE, 14, 50),
    createCrowd(80003, 44, RIGHT, 16, 70),
  ],
  // This level introduces barrels. Each barrel is worth the bullets that could have hit the enemies next to it.
  [
    createBarrel(0.2, LEFT_GATE, 8, SHOTS_BUFF),
    createCrowd(101, 3, MIDDLE_LANE, 5, 10),
    createGate(6, RIGHT_GATE, 5),
    createBarrel(9, CENTER, 16, COMPANION_BUFF),
    createCrowd(102, 12, RIGHT, 10, 35),
    createBarrel(16, LEFT_GATE, 16, DAMAGE_BUFF),
    createCrowd(102, 20, LEFT, 9, 40),
    createPetBarrel(24, CENTER, 30),
    createGate(26, LEFT_GATE, 8),
    createCrowd(103, 30, RIGHT, 14, 90),
    createBarrel(34, RIGHT_GATE, 40, FIRE_RATE_BUFF),
    createCrowd(103, 38, LEFT, 16, 120),
    createCrowd(80003, 46, MIDDLE_LANE, 16, 140),
  ],
  // This level introduces enemies with armour.
  [
    createGate(0.2, CENTER, 4),
    createBarrel(2, RIGHT_GATE, 10, DAMAGE_BUFF),
    createCrowd(101, 3, LEFT, 5, 8, { sheild: 8 }),
    createCrowd(102, 10, MIDDLE_LANE, 8, 15, { sheild: 25 }),
    createBarrel(13, LEFT_GATE, 20, SHOTS_BUFF),
    createGate(16, RIGHT_GATE, 10),
    createCrowd(103, 20, RIGHT, 13, 30, { sheild: 60 }),
    createBarrel(25, CENTER, 30, COMPANION_BUFF),
    createCrowd(104, 28, LEFT, 10, 60, { sheild: 90 }),
    createGate(32, LEFT_GATE, 6),
    createCrowd(104, 37, RIGHT, 14, 80, { sheild: 160 }),
    createCrowd(80004, 46, MIDDLE_LANE, 14, 100, { sheild: 200 }),
  ],
];

/** A demo in which the player soon gets many bullets and finds many barrels. */
const demoBattle: Row[] = [
  createGate(0.2, CENTER, 5),
  createBarrel(0.5, LEFT_GATE, 6, COMPANION_BUFF),
  createCrowd(101, 1, MIDDLE_LANE, 6, 10),
  createBarrel(6, RIGHT_GATE, 15, SHOTS_BUFF),
  createCrowd(102, 8, RIGHT, 12, 25),
  createCrowd(102, 15, LEFT, 14, 40),
  createBarrel(18, LEFT_GATE, 25, COMPANION_BUFF + 1),
  createCrowd(103, 22, MIDDLE_LANE, 20, 60),
  createCrowd(80003, 28, FULL_WIDTH_LANE, 20, 70),
];

export const guardingWaves = [
  ...createLevels(smallModeLevels.guardingMid, battles, (rows, i) =>
    rows.map((row) => toughen(row, TOUGHNESS_BY_LEVEL[i])),
  ),
  ...level(guardingDemoLevel.lvid, demoBattle),
];
