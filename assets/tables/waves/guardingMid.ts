import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { guardingTaste, miniLevels } from '../facts/miniLevels';
import { level, levels, type Row } from './wave';

/*
 * Guarding the middle: gates multiply shots, barrels hold buffs, walkers must not get through.
 */

enum Kind {
  Gate = 1,
  Barrel = 3,
  Walker = 5,
}

/** From and to so many pixels from the field's left edge. */
type Lane = [left: number, right: number];
const LEFT: Lane = [70, 250];
const MIDDLE: Lane = [300, 450];
const RIGHT: Lane = [500, 680];
const ANYWHERE: Lane = [90, 660];

/** Where a gate stands once it has come down: so many may stand side by side. */
const at = (x: number): Row['bronArea'] => [
  [x, x],
  [x, x],
];
const WEST = at(130);
const CENTRE = at(375);
const EAST = at(620);

/** Shown on a gate. */
const TIMES = 3;
const gate = (bronTime: number, bronArea: Row['bronArea'], shots: number): Row => ({
  name: '门',
  typeEx: Kind.Gate,
  monId: [101],
  hp: 1,
  atk: 0,
  speed: 170,
  bronTime,
  bronArea,
  dropRatio: [TIMES, shots],
});

const DAMAGE = 1;
const PACE = 2;
const SHOTS = 3;
const COMPANION = 4;
const PET_POOL = 2;

/** So many hits open it, and its buff is the hero's. */
const barrel = (bronTime: number, bronArea: Row['bronArea'], hp: number, buff: number): Row => ({
  name: '木桶',
  typeEx: Kind.Barrel,
  monId: [10000],
  hp,
  atk: 0,
  speed: 90,
  bronTime,
  bronArea,
  dropExpRatio: [[Item.buffIdDrop, 1, 100, buff]],
});
const petBarrel = (bronTime: number, bronArea: Row['bronArea'], hp: number): Row => ({
  ...barrel(bronTime, bronArea, hp, 0),
  dropExpRatio: [[Item.buffSelect, 1, 100, PET_POOL]],
});

const crowd = (
  monster: number,
  bronTime: number,
  lane: Lane,
  Count: number,
  hp: number,
  more: Partial<Row> = {},
): Row => ({
  name: '僵尸',
  typeEx: Kind.Walker,
  monId: [monster],
  bronTime,
  Count,
  bronSpeed: 0.5,
  bronArea: [lane, lane],
  hp,
  speed: 75,
  ...more,
});

/** By level: what the walkers' hit points and armour are multiplied with. */
const TOUGHNESS = [1.2, 1.1, 1.15];
const toughen = (row: Row, by: number): Row =>
  row.typeEx === Kind.Walker
    ? { ...row, hp: Math.ceil(row.hp * by), sheild: row.sheild && Math.ceil(row.sheild * by) }
    : row;

const battles: Row[][] = [
  // Gates: the greater one is where the crowd comes down.
  [
    gate(0.2, WEST, 3),
    crowd(101, 2, LEFT, 5, 10),
    crowd(101, 8, MIDDLE, 5, 10),
    gate(9, EAST, 8),
    crowd(102, 14, RIGHT, 10, 30),
    crowd(102, 21, LEFT, 8, 25),
    gate(24, CENTRE, 5),
    crowd(103, 28, RIGHT, 14, 50),
    crowd(103, 36, MIDDLE, 14, 50),
    crowd(80003, 44, RIGHT, 16, 70),
  ],
  // Barrels: worth the shots that the crowd beside them would need.
  [
    barrel(0.2, WEST, 8, SHOTS),
    crowd(101, 3, MIDDLE, 5, 10),
    gate(6, EAST, 5),
    barrel(9, CENTRE, 16, COMPANION),
    crowd(102, 12, RIGHT, 10, 35),
    barrel(16, WEST, 16, DAMAGE),
    crowd(102, 20, LEFT, 9, 40),
    petBarrel(24, CENTRE, 30),
    gate(26, WEST, 8),
    crowd(103, 30, RIGHT, 14, 90),
    barrel(34, EAST, 40, PACE),
    crowd(103, 38, LEFT, 16, 120),
    crowd(80003, 46, MIDDLE, 16, 140),
  ],
  // Armour.
  [
    gate(0.2, CENTRE, 4),
    barrel(2, EAST, 10, DAMAGE),
    crowd(101, 3, LEFT, 5, 8, { sheild: 8 }),
    crowd(102, 10, MIDDLE, 8, 15, { sheild: 25 }),
    barrel(13, WEST, 20, SHOTS),
    gate(16, EAST, 10),
    crowd(103, 20, RIGHT, 13, 30, { sheild: 60 }),
    barrel(25, CENTRE, 30, COMPANION),
    crowd(104, 28, LEFT, 10, 60, { sheild: 90 }),
    gate(32, WEST, 6),
    crowd(104, 37, RIGHT, 14, 80, { sheild: 160 }),
    crowd(80004, 46, MIDDLE, 14, 100, { sheild: 200 }),
  ],
];

/** Many shots and many barrels, soon. */
const taste: Row[] = [
  gate(0.2, CENTRE, 5),
  barrel(0.5, WEST, 6, COMPANION),
  crowd(101, 1, MIDDLE, 6, 10),
  barrel(6, EAST, 15, SHOTS),
  crowd(102, 8, RIGHT, 12, 25),
  crowd(102, 15, LEFT, 14, 40),
  barrel(18, WEST, 25, COMPANION + 1),
  crowd(103, 22, MIDDLE, 20, 60),
  crowd(80003, 28, ANYWHERE, 20, 70),
];

export const guardingWaves = [
  ...levels(miniLevels.guardingMid, battles, (rows, i) => rows.map((row) => toughen(row, TOUGHNESS[i]))),
  ...level(guardingTaste.lvid, taste),
];
