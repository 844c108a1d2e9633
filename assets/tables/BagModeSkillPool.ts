import type { BagModeSkillPoolRow } from '#game/config/BagModeSkillPoolCfg';
import type { WeightedIds } from '#game/config/columns';
import { Mode } from '#game/config/modes';
import EquipMergeLv from './EquipMergeLv';
import { highPackPool, packPool } from './facts/buffs/packCards';
import { cardPools, skillChoice } from './facts/cards';
import { mergeRowOf, shownEquipment } from './facts/equipment';
import { GRID_PIECES } from './facts/grid';

const COIN_BAG = 10000;

const weighted = (...groups: [ids: number[], weight: number][]): WeightedIds => [
  groups.flatMap(([ids]) => ids),
  groups.flatMap(([ids, weight]) => ids.map(() => weight)),
];

const atLevel = (level: number): number[] => shownEquipment.map(({ id }) => mergeRowOf(id, level));
const gridIds = GRID_PIECES.map(([id]) => id);
/** Those that help at once, those that need the right piece, and those that never fail. */
const commonGems = [4002, 4005, 4011, 4020, 4021];
const specialGems = [4000, 4001, 4003, 4004, 4010, 4012, 4019];
const perfectGems = [4015, 4016, 4017, 4018];

/** The switches add to pieces of the pack, things of level 2 and gems in the first chapters; later these weights hold. */
const offers = (levelTwo: number, perfect: number): WeightedIds =>
  weighted(
    [atLevel(1), 20],
    [atLevel(2), levelTwo],
    [gridIds.slice(0, 1), 16],
    [gridIds.slice(1, 3), 10],
    [gridIds.slice(3), 4],
    [[COIN_BAG], 10],
    [commonGems, 4],
    [specialGems, 2],
    [perfectGems, perfect],
  );

const gems = weighted([commonGems, 10], [specialGems, 6], [perfectGems, 1]);
const wheel = [1, 2, 3, 4, 5, 6];
/** Rows beyond plain level 4, which the greedy gem's wheel strengthens. */
const advanced = EquipMergeLv.filter(({ lv, desc }) => lv === 4 && desc).map(({ id }) => id);

/** General cards, unlocks, and those that look at the pack. */
const together = ([ids, weights]: WeightedIds, [more, moreWeights]: WeightedIds): WeightedIds => [
  [...ids, ...more],
  [...weights, ...moreWeights],
];
const backpackCards = cardPools({ skills: false, auras: true });
const chainsCards = cardPools({ skills: true, auras: false });
const best: WeightedIds = [
  [3, 5, 6],
  [10, 10, 5],
];

const rows: BagModeSkillPoolRow[] = [
  {
    id: 1,
    modeType: Mode.BACKPACKHERO,
    normalPool: offers(4, 0),
    adPool: offers(14, 3),
    norGem: gems,
    adGem: gems,
    norBuffPool: together(backpackCards.normal, packPool),
    adBuffPool: together(backpackCards.high, highPackPool),
    greedGemPool: [wheel, [30, 20, 10, 20, 10, 5]],
    adGreedGemPool: [wheel, [10, 20, 30, 20, 20, 20]],
    greedEquipBuff: advanced.map((id) => [id, ...wheel]),
  },
  {
    id: 2,
    modeType: Mode.CHAINS,
    norBuffPool: chainsCards.normal,
    adBuffPool: chainsCards.high,
    normalPool: skillChoice,
    adPool: best,
    greedGemPool: skillChoice,
  },
  // The prequel's heroes bring their own weapon.
  {
    id: 3,
    modeType: Mode.CHAINS,
    lv: [10001],
    norBuffPool: chainsCards.normal,
    adBuffPool: chainsCards.high,
  },
  {
    id: 4,
    modeType: Mode.BULLETSREBOUND,
    norBuffPool: weighted([[1, 2, 5, 7, 9], 10]),
    adBuffPool: weighted([[3, 5, 6], 10]),
  },
  {
    id: 5,
    modeType: Mode.TIDEDEFEND,
    norBuffPool: weighted([[1, 2, 4, 7, 9], 20], [[3, 5, 8], 10]),
    adBuffPool: weighted([[2, 4, 8], 5], [[3, 5, 6], 20]),
  },
];
export default rows;
