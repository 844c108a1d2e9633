import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { holdTheMiddleDemoIds, miniGameLevelIds } from '../facts/miniGameLevels';
import { createLevelWaves, createWavesForLevels, type LevelRow } from './wave';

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
const LEFT_LANE: Lane = [70, 250];
const MIDDLE_LANE: Lane = [300, 450];
const RIGHT_LANE: Lane = [500, 680];
const FULL_WIDTH_LANE: Lane = [90, 660];

/** Returns a spawn area that consists of a single x coordinate, so that the gate always appears at the same place. */
const createGateAreaAtX = (x: number): LevelRow['bronArea'] => [
  [x, x],
  [x, x],
];
const LEFT_GATE_AREA = createGateAreaAtX(130);
const CENTER_GATE_AREA = createGateAreaAtX(375);
const RIGHT_GATE_AREA = createGateAreaAtX(620);

/** Number of the multiplication operation, which all gates in this mini-game use. */
const MULTIPLY_OPERATION_ID = 3;
const createGateSpawn = (bronTime: number, bronArea: LevelRow['bronArea'], multiplier: number): LevelRow => ({
  name: '门',
  typeEx: SpawnType.Gate,
  monId: [101],
  hp: 1,
  atk: 0,
  speed: 170,
  bronTime,
  bronArea,
  dropRatio: [MULTIPLY_OPERATION_ID, multiplier],
});

const DAMAGE_BUFF_ID = 1;
const FIRE_RATE_BUFF_ID = 2;
const BULLET_COUNT_BUFF_ID = 3;
const COMPANION_BUFF_ID = 4;
/** Id of the pool that contains the buffs for the hero's pet. */
export const PET_BUFF_POOL_ID = 2;

/** Creates a barrel, which breaks after `hp` hits and gives its buff to the hero. */
const createBarrelSpawn = (
  bronTime: number,
  bronArea: LevelRow['bronArea'],
  hp: number,
  buff: number,
): LevelRow => ({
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
const createPetBuffBarrelSpawn = (
  bronTime: number,
  bronArea: LevelRow['bronArea'],
  hp: number,
): LevelRow => ({
  ...createBarrelSpawn(bronTime, bronArea, hp, 0),
  dropExpRatio: [[Item.buffSelect, 1, 100, PET_BUFF_POOL_ID]],
});

const createMonsterGroupSpawn = (
  monster: number,
  bronTime: number,
  lane: Lane,
  Count: number,
  hp: number,
  more: Partial<LevelRow> = {},
): LevelRow => ({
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

/** Multipliers for the hit points and armour of walkers, by level. */
const TOUGHNESS_FACTOR_BY_LEVEL = [1.2, 1.1, 1.15];
const multiplyToughness = (row: LevelRow, by: number): LevelRow =>
  row.typeEx === SpawnType.Walker
    ? { ...row, hp: Math.ceil(row.hp * by), sheild: row.sheild && Math.ceil(row.sheild * by) }
    : row;

const wavesByLevel: LevelRow[][] = [
  // This level introduces gates. The better gates are in the lanes with the most enemies.
  [
    createGateSpawn(0.2, LEFT_GATE_AREA, 3),
    createMonsterGroupSpawn(101, 2, LEFT_LANE, 5, 10),
    createMonsterGroupSpawn(101, 8, MIDDLE_LANE, 5, 10),
    createGateSpawn(9, RIGHT_GATE_AREA, 8),
    createMonsterGroupSpawn(102, 14, RIGHT_LANE, 10, 30),
    createMonsterGroupSpawn(102, 21, LEFT_LANE, 8, 25),
    createGateSpawn(24, CENTER_GATE_AREA, 5),
    createMonsterGroupSpawn(103, 28, RIGHT_LANE, 14, 50),
    createMonsterGroupSpawn(103, 36, MIDDLE_LANE, 14, 50),
    createMonsterGroupSpawn(80003, 44, RIGHT_LANE, 16, 70),
  ],
  // This level introduces barrels. Shooting at a barrel pays off, even though the enemies next to it aren't hit in the
  // meantime.
  [
    createBarrelSpawn(0.2, LEFT_GATE_AREA, 8, BULLET_COUNT_BUFF_ID),
    createMonsterGroupSpawn(101, 3, MIDDLE_LANE, 5, 10),
    createGateSpawn(6, RIGHT_GATE_AREA, 5),
    createBarrelSpawn(9, CENTER_GATE_AREA, 16, COMPANION_BUFF_ID),
    createMonsterGroupSpawn(102, 12, RIGHT_LANE, 10, 35),
    createBarrelSpawn(16, LEFT_GATE_AREA, 16, DAMAGE_BUFF_ID),
    createMonsterGroupSpawn(102, 20, LEFT_LANE, 9, 40),
    createPetBuffBarrelSpawn(24, CENTER_GATE_AREA, 30),
    createGateSpawn(26, LEFT_GATE_AREA, 8),
    createMonsterGroupSpawn(103, 30, RIGHT_LANE, 14, 90),
    createBarrelSpawn(34, RIGHT_GATE_AREA, 40, FIRE_RATE_BUFF_ID),
    createMonsterGroupSpawn(103, 38, LEFT_LANE, 16, 120),
    createMonsterGroupSpawn(80003, 46, MIDDLE_LANE, 16, 140),
  ],
  // This level introduces enemies with armour.
  [
    createGateSpawn(0.2, CENTER_GATE_AREA, 4),
    createBarrelSpawn(2, RIGHT_GATE_AREA, 10, DAMAGE_BUFF_ID),
    createMonsterGroupSpawn(101, 3, LEFT_LANE, 5, 8, { sheild: 8 }),
    createMonsterGroupSpawn(102, 10, MIDDLE_LANE, 8, 15, { sheild: 25 }),
    createBarrelSpawn(13, LEFT_GATE_AREA, 20, BULLET_COUNT_BUFF_ID),
    createGateSpawn(16, RIGHT_GATE_AREA, 10),
    createMonsterGroupSpawn(103, 20, RIGHT_LANE, 13, 30, { sheild: 60 }),
    createBarrelSpawn(25, CENTER_GATE_AREA, 30, COMPANION_BUFF_ID),
    createMonsterGroupSpawn(104, 28, LEFT_LANE, 10, 60, { sheild: 90 }),
    createGateSpawn(32, LEFT_GATE_AREA, 6),
    createMonsterGroupSpawn(104, 37, RIGHT_LANE, 14, 80, { sheild: 160 }),
    createMonsterGroupSpawn(80004, 46, MIDDLE_LANE, 14, 100, { sheild: 200 }),
  ],
];

/** A demo in which the player soon gets many bullets and finds many barrels. */
const demoWaves: LevelRow[] = [
  createGateSpawn(0.2, CENTER_GATE_AREA, 5),
  createBarrelSpawn(0.5, LEFT_GATE_AREA, 6, COMPANION_BUFF_ID),
  createMonsterGroupSpawn(101, 1, MIDDLE_LANE, 6, 10),
  createBarrelSpawn(6, RIGHT_GATE_AREA, 15, BULLET_COUNT_BUFF_ID),
  createMonsterGroupSpawn(102, 8, RIGHT_LANE, 12, 25),
  createMonsterGroupSpawn(102, 15, LEFT_LANE, 14, 40),
  createBarrelSpawn(18, LEFT_GATE_AREA, 25, COMPANION_BUFF_ID + 1),
  createMonsterGroupSpawn(103, 22, MIDDLE_LANE, 20, 60),
  createMonsterGroupSpawn(80003, 28, FULL_WIDTH_LANE, 20, 70),
];

export const holdTheMiddleWaves = [
  ...createWavesForLevels(miniGameLevelIds.holdTheMiddle, wavesByLevel, (rows, i) =>
    rows.map((row) => multiplyToughness(row, TOUGHNESS_FACTOR_BY_LEVEL[i])),
  ),
  ...createLevelWaves(holdTheMiddleDemoIds.lvid, demoWaves),
];
