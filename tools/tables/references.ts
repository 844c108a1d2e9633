import type { TableName } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { WeightedIds } from '#game/config/columnTypes';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { Mode } from '#game/config/modes';
import type { tables } from '../../assets/tables';

export type AssetKind = 'picture' | 'skeleton' | 'prefab' | 'sound' | 'record' | 'class';
/** The rows of a table. References use the key column, or the column after the dot. */
type RowTarget = TableName | `${TableName}.${string}`;
export interface Reference {
  to: RowTarget | AssetKind;
  id: number | string;
}

type RowOf<Name extends TableName> = (typeof tables)[Name][number];
type ColumnReferences<Row> = {
  [Column in keyof Row]?: (value: NonNullable<Row[Column]>, row: Row) => Reference[];
};

type Ids = number | string | readonly Ids[];
const flatten = (value: Ids): (number | string)[] => [value].flat(9) as (number | string)[];

/** Creates a reader for columns in which every number or text is a reference. */
const allValues =
  (to: Reference['to']) =>
  (value: Ids): Reference[] =>
    flatten(value).map((id) => ({ to, id }));

/** Creates a reader for columns in which every entry starts with a reference. */
const firstValues =
  (to: Reference['to']) =>
  (entries: readonly (readonly [number, ...unknown[]] | readonly number[])[]): Reference[] =>
    entries.map(([id]) => ({ to, id: id as number }));

const poolIds =
  (to: Reference['to']) =>
  ([ids]: WeightedIds): Reference[] =>
    allValues(to)(ids);

/** Reads lists in which items and counts alternate. */
const alternatingItems = (lists: number[][]): Reference[] =>
  allValues('CurrencyConfig')(lists.flatMap((list) => list.filter((_, i) => i % 2 === 0)));

const goodsEntries = firstValues('CurrencyConfig');
const picturePaths = allValues('picture');
const pathsInFolder =
  (to: AssetKind, folder: string) =>
  (name: string): Reference[] => [{ to, id: folder + name }];

/** Reads paths of skeletons and pictures that are joined by ";". */
const joinedPaths = (paths: string): Reference[] =>
  paths.split(';').map((path) => ({ to: path.startsWith('img/') ? 'picture' : 'skeleton', id: path }));

/** Id of the pool with the buffs for the hero's pet in the mode Hold the Middle. */
const PET_POOL_ID = 2;
const usesMiniGameSkills = (fighter: number): boolean =>
  fighter === 30900 || fighter === 30901 || fighter === 100;

function buffColumns(skills: 'BagSkill' | 'MiniGameSkill'): ColumnReferences<RowOf<'Buff'>> {
  return {
    icon: picturePaths,
    className: allValues('class'),
    attr: (ids) => allValues('Gameatr')(ids.filter((id) => id !== -1)),
    value: (values, { attr }) => [
      ...(attr[0] === Attribute.addSkill ? allValues(skills)(values[0]) : []),
      ...(attr[0] === Attribute.replaceRole ? allValues('Role.roleId')(values[0]) : []),
    ],
    skillId: (ids) => allValues(skills)(ids.filter((id) => id !== 0)),
    buffId: allValues('Buff'),
    res: ([effect]) => allValues('skeleton')(effect),
  };
}

const skillColumns: ColumnReferences<RowOf<'BagSkill'>> = {
  skillClass: allValues('class'),
  icon: picturePaths,
  equipId: allValues('RoleUnlock'),
  bulletId: allValues('BulletEffect'),
  buffId: firstValues('Buff'),
  subId: firstValues('BagSkill'),
  soundId: allValues('Sound'),
  soundhitId: allValues('Sound'),
  hitEffect: pathsInFolder('prefab', 'entity/fight/effect/'),
};

/** The last number of a drop is the id of a row for some items. These are the tables that contain the row. */
const dropReferenceTargets: Partial<Record<number, RowTarget>> = {
  [Item.buffDrop]: 'PoolList',
  [Item.ranBuffDrop]: 'PoolList',
  [Item.boxBuffDrop]: 'PoolList',
  [Item.sbuffSelect]: 'PoolList',
  [Item.dynamite]: 'bagMonsterLv',
  [Item.buffIdDrop]: 'MiniGameBuff',
};

const waveColumns: ColumnReferences<RowOf<'bagMonsterLv'>> = {
  monId: allValues('Monster'),
  dropExpRatio: (drops) => [
    ...goodsEntries(drops),
    ...drops.flatMap(([item, , , extra]) => {
      const to = dropReferenceTargets[item];
      return to ? [{ to, id: extra }] : [];
    }),
  ],
};

/** Defines for each column to which table, assets or classes its values refer. */
export const references: { [Name in TableName]?: ColumnReferences<RowOf<Name>> } = {
  activity: {
    actIcon: picturePaths,
    sceneMap: picturePaths,
    reward: allValues('CurrencyConfig'),
    lvId: allValues('BagModeLv'),
    gameWinReward: goodsEntries,
  },
  adReward: { type: allValues('CurrencyConfig') },
  BagShopItem: {
    type: allValues('CurrencyConfig'),
    bgpath: picturePaths,
    icon: picturePaths,
    costType: allValues('CurrencyConfig'),
    equipId: allValues('RoleUnlock'),
    boxReward: goodsEntries,
    payShopId: allValues('PayShop'),
  },
  BulletEffect: {
    prefab: pathsInFolder('prefab', 'entity/fight/Bullet/'),
    res: picturePaths,
    spine: ([skeleton]) => allValues('skeleton')(skeleton),
    soundhitId: allValues('Sound'),
  },
  CurrencyConfig: { icon: picturePaths },
  sign: { signReward: goodsEntries, signAdReward: goodsEntries },
  RoleLv: { roleId: allValues('RoleUnlock'), buff: allValues('Buff'), baseAtr: firstValues('Gameatr') },
  TowerLv: { towerId: allValues('RoleUnlock'), baseAtr: firstValues('Gameatr') },
  EquipLv: {
    equipId: allValues('RoleUnlock'),
    skill: allValues('BagSkill'),
    unlockBuff: allValues('Buff'),
    upgradeCost: (price) => goodsEntries([price]),
    baseAtr: firstValues('Gameatr'),
    buff: allValues('Buff'),
  },
  EquipMergeLv: {
    equipId: allValues('RoleUnlock'),
    icon: picturePaths,
    res: picturePaths,
    spine: allValues('skeleton'),
    skill: allValues('BagSkill'),
    buff: allValues('Buff'),
    bulletId: allValues('BulletEffect'),
    relateEquip: allValues('EquipMergeLv'),
    // Eggs can also contain money and fragments, which have goods types 1 and 2.
    gemWeight: (outcomes) =>
      outcomes.map(([id, , , goodsType]) => ({
        to: goodsType === 1 || goodsType === 2 ? 'CurrencyConfig' : 'EquipMergeLv',
        id,
      })),
  },
  BagModeLv: {
    pathId: allValues('dragonPath'),
    lvicon: picturePaths,
    sceneMap: picturePaths,
    sceneElement: picturePaths,
    waveReward: alternatingItems,
    gameWinReward: goodsEntries,
    unlockLvid: allValues('BagModeLv'),
    preUnlockLvid: allValues('BagModeLv'),
    lvMould: allValues('bagMonsterLv.lv'),
  },
  MiniGameLv: {
    lvid: (lvid, { type }) => {
      if (type === Mode.CHAINS) return allValues('BagModeLv')(lvid);
      return allValues(type === Mode.GUARDINGMID ? 'MiniMonsterLv.lv' : 'bagMonsterLv.lv')(lvid);
    },
    icon: picturePaths,
    roleId: allValues('Role.roleId'),
    lvPrefab: (path) =>
      path.startsWith('img/') ? allValues('picture')(path.split('|')) : allValues('prefab')(path),
    otherValue: (values, { type }) => (type === Mode.GUARDINGMID ? allValues('Role.roleId')(values[0]) : []),
  },
  dragonPath: {
    dragonLvId: allValues('bagMonsterLv.lv'),
    roleId: allValues('Role.roleId'),
    otherValue: ([, captive = []]) => allValues('Role.roleId')(captive.slice(0, 1)),
  },
  PayShop: { reward: alternatingItems },
  RoleUnlock: {
    icon: picturePaths,
    uiSpine: joinedPaths,
    spine: joinedPaths,
    startSkill: (skill, { id }) => allValues(usesMiniGameSkills(id) ? 'MiniGameSkill' : 'BagSkill')(skill),
    startBuff: allValues('Buff'),
  },
  Role: { roleId: allValues('RoleUnlock') },
  Sound: { path: allValues('sound') },
  Task: { type: allValues('TaskType'), rewards: goodsEntries, pre: allValues('Task') },
  ProcessRewards: { proRewards: goodsEntries },
  Buff: buffColumns('BagSkill'),
  MiniGameBuff: buffColumns('MiniGameSkill'),
  Gameatr: { icon: picturePaths },
  Monster: {
    spine: allValues('skeleton'),
    img: picturePaths,
    icon: picturePaths,
    buff: allValues('Buff'),
    skill: allValues('BagSkill'),
    normalAtk: allValues('BagSkill'),
  },
  bagMonsterLv: waveColumns,
  MiniMonsterLv: waveColumns,
  Skiilpool: {
    lvupPool: allValues('BagSkill'),
    norPassPool: allValues('Buff'),
    advPassPool: allValues('Buff'),
    norBuffPool: allValues('Buff'),
    advBuffPool: allValues('Buff'),
  },
  BagModeSkillPool: {
    // The backpack battle offers items, and the other modes offer cards.
    normalPool: (offers, { modeType }) =>
      poolIds(modeType === Mode.BACKPACKHERO ? 'EquipMergeLv' : 'Buff')(offers),
    adPool: (offers, { modeType }) =>
      poolIds(modeType === Mode.BACKPACKHERO ? 'EquipMergeLv' : 'Buff')(offers),
    norGem: poolIds('EquipMergeLv'),
    adGem: poolIds('EquipMergeLv'),
    norBuffPool: poolIds('Buff'),
    adBuffPool: poolIds('Buff'),
    greedGemPool: poolIds('Buff'),
    adGreedGemPool: poolIds('Buff'),
    greedEquipBuff: (rows) => [
      ...firstValues('EquipMergeLv')(rows),
      ...allValues('Buff')(rows.flatMap(([, ...buffs]) => buffs)),
    ],
  },
  PoolList: {
    Pool: (entries, { id }) => poolIds(id === PET_POOL_ID ? 'MiniGameBuff' : 'Buff')(entries),
    otherValue: ([next]) => allValues('PoolList')(next),
    img: picturePaths,
  },
  BagSkill: skillColumns,
  MiniGameSkill: skillColumns,
  Weather: {
    icon: picturePaths,
    mask: pathsInFolder('picture', 'img/map/'),
    scene: pathsInFolder('picture', 'img/map/'),
    buff: allValues('Buff'),
    skill: allValues('BagSkill'),
    sfx: pathsInFolder('skeleton', 'bones/weather/'),
    particle: allValues('prefab'),
  },
};
