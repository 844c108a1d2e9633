import type { TableName } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { WeightedIds } from '#game/config/columnTypes';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { Mode } from '#game/config/modes';
import type { tables } from '../../assets/tables';

export type AssetKind = 'picture' | 'skeleton' | 'prefab' | 'sound' | 'record' | 'class';
/** Where a row is referenced: a table whose key column contains the id, or `table.column` for another column. */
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

/** Creates a reader for columns that only contain references. */
const referencesTo =
  (to: Reference['to']) =>
  (value: Ids): Reference[] =>
    flatten(value).map((id) => ({ to, id }));

/** Creates a reader for columns whose entries are lists that begin with a referenced id. */
const entryReferencesTo =
  (to: Reference['to']) =>
  (entries: readonly (readonly [number, ...unknown[]] | readonly number[])[]): Reference[] =>
    entries.map(([id]) => ({ to, id: id as number }));

const poolReferencesTo =
  (to: Reference['to']) =>
  ([ids]: WeightedIds): Reference[] =>
    referencesTo(to)(ids);

/** Reads lists of alternating items and counts. */
const readAlternatingItems = (lists: number[][]): Reference[] =>
  referencesTo('CurrencyConfig')(lists.flatMap((list) => list.filter((_, i) => i % 2 === 0)));

const readGoodsEntries = entryReferencesTo('CurrencyConfig');
const readPicturePaths = referencesTo('picture');
const referencesInFolder =
  (to: AssetKind, folder: string) =>
  (name: string): Reference[] => [{ to, id: folder + name }];

/** Reads paths of skeletons and pictures that are joined by ";". */
const readJoinedPaths = (paths: string): Reference[] =>
  paths.split(';').map((path) => ({ to: path.startsWith('img/') ? 'picture' : 'skeleton', id: path }));

/** Id of the pool that contains the buffs for the hero's pet in Hold the Middle. */
const PET_BUFF_POOL_ID = 2;
const usesMiniGameSkills = (fighter: number): boolean =>
  fighter === 30900 || fighter === 30901 || fighter === 100;

function getBuffColumnReferences(skills: 'BagSkill' | 'MiniGameSkill'): ColumnReferences<RowOf<'Buff'>> {
  return {
    icon: readPicturePaths,
    className: referencesTo('class'),
    attr: (ids) => referencesTo('Gameatr')(ids.filter((id) => id !== -1)),
    value: (values, { attr }) => [
      ...(attr[0] === Attribute.addSkill ? referencesTo(skills)(values[0]) : []),
      ...(attr[0] === Attribute.replaceRole ? referencesTo('Role.roleId')(values[0]) : []),
    ],
    skillId: (ids) => referencesTo(skills)(ids.filter((id) => id !== 0)),
    buffId: referencesTo('Buff'),
    res: ([effect]) => referencesTo('skeleton')(effect),
  };
}

const skillColumnReferences: ColumnReferences<RowOf<'BagSkill'>> = {
  skillClass: referencesTo('class'),
  icon: readPicturePaths,
  equipId: referencesTo('RoleUnlock'),
  bulletId: referencesTo('BulletEffect'),
  buffId: entryReferencesTo('Buff'),
  subId: entryReferencesTo('BagSkill'),
  soundId: referencesTo('Sound'),
  soundhitId: referencesTo('Sound'),
  hitEffect: referencesInFolder('prefab', 'entity/fight/effect/'),
};

/** The table that a dropped item refers to, by item. The last number of the drop is the id of the table row. */
const referencedTableByDroppedItem: Partial<Record<number, RowTarget>> = {
  [Item.buffDrop]: 'PoolList',
  [Item.ranBuffDrop]: 'PoolList',
  [Item.boxBuffDrop]: 'PoolList',
  [Item.sbuffSelect]: 'PoolList',
  [Item.dynamite]: 'bagMonsterLv',
  [Item.buffIdDrop]: 'MiniGameBuff',
};

const waveColumnReferences: ColumnReferences<RowOf<'bagMonsterLv'>> = {
  monId: referencesTo('Monster'),
  dropExpRatio: (drops) => [
    ...readGoodsEntries(drops),
    ...drops.flatMap(([item, , , extra]) => {
      const to = referencedTableByDroppedItem[item];
      return to ? [{ to, id: extra }] : [];
    }),
  ],
};

/** The table, assets or classes that the values of each column refer to. */
export const references: { [Name in TableName]?: ColumnReferences<RowOf<Name>> } = {
  activity: {
    actIcon: readPicturePaths,
    sceneMap: readPicturePaths,
    reward: referencesTo('CurrencyConfig'),
    lvId: referencesTo('BagModeLv'),
    gameWinReward: readGoodsEntries,
  },
  adReward: { type: referencesTo('CurrencyConfig') },
  BagShopItem: {
    type: referencesTo('CurrencyConfig'),
    bgpath: readPicturePaths,
    icon: readPicturePaths,
    costType: referencesTo('CurrencyConfig'),
    equipId: referencesTo('RoleUnlock'),
    boxReward: readGoodsEntries,
    payShopId: referencesTo('PayShop'),
  },
  BulletEffect: {
    prefab: referencesInFolder('prefab', 'entity/fight/Bullet/'),
    res: readPicturePaths,
    spine: ([skeleton]) => referencesTo('skeleton')(skeleton),
    soundhitId: referencesTo('Sound'),
  },
  CurrencyConfig: { icon: readPicturePaths },
  sign: { signReward: readGoodsEntries, signAdReward: readGoodsEntries },
  RoleLv: {
    roleId: referencesTo('RoleUnlock'),
    buff: referencesTo('Buff'),
    baseAtr: entryReferencesTo('Gameatr'),
  },
  TowerLv: { towerId: referencesTo('RoleUnlock'), baseAtr: entryReferencesTo('Gameatr') },
  EquipLv: {
    equipId: referencesTo('RoleUnlock'),
    skill: referencesTo('BagSkill'),
    unlockBuff: referencesTo('Buff'),
    upgradeCost: (price) => readGoodsEntries([price]),
    baseAtr: entryReferencesTo('Gameatr'),
    buff: referencesTo('Buff'),
  },
  EquipMergeLv: {
    equipId: referencesTo('RoleUnlock'),
    icon: readPicturePaths,
    res: readPicturePaths,
    spine: referencesTo('skeleton'),
    skill: referencesTo('BagSkill'),
    buff: referencesTo('Buff'),
    bulletId: referencesTo('BulletEffect'),
    relateEquip: referencesTo('EquipMergeLv'),
    // Eggs can also contain money and fragments, which have goods types 1 and 2.
    gemWeight: (outcomes) =>
      outcomes.map(([id, , , goodsType]) => ({
        to: goodsType === 1 || goodsType === 2 ? 'CurrencyConfig' : 'EquipMergeLv',
        id,
      })),
  },
  BagModeLv: {
    pathId: referencesTo('dragonPath'),
    lvicon: readPicturePaths,
    sceneMap: readPicturePaths,
    sceneElement: readPicturePaths,
    waveReward: readAlternatingItems,
    gameWinReward: readGoodsEntries,
    unlockLvid: referencesTo('BagModeLv'),
    preUnlockLvid: referencesTo('BagModeLv'),
    lvMould: referencesTo('bagMonsterLv.lv'),
  },
  MiniGameLv: {
    lvid: (lvid, { type }) => {
      if (type === Mode.CHAINS) return referencesTo('BagModeLv')(lvid);
      return referencesTo(type === Mode.GUARDINGMID ? 'MiniMonsterLv.lv' : 'bagMonsterLv.lv')(lvid);
    },
    icon: readPicturePaths,
    roleId: referencesTo('Role.roleId'),
    lvPrefab: (path) =>
      path.startsWith('img/') ? referencesTo('picture')(path.split('|')) : referencesTo('prefab')(path),
    otherValue: (values, { type }) =>
      type === Mode.GUARDINGMID ? referencesTo('Role.roleId')(values[0]) : [],
  },
  dragonPath: {
    dragonLvId: referencesTo('bagMonsterLv.lv'),
    roleId: referencesTo('Role.roleId'),
    otherValue: ([, captive = []]) => referencesTo('Role.roleId')(captive.slice(0, 1)),
  },
  PayShop: { reward: readAlternatingItems },
  RoleUnlock: {
    icon: readPicturePaths,
    uiSpine: readJoinedPaths,
    spine: readJoinedPaths,
    startSkill: (skill, { id }) => referencesTo(usesMiniGameSkills(id) ? 'MiniGameSkill' : 'BagSkill')(skill),
    startBuff: referencesTo('Buff'),
  },
  Role: { roleId: referencesTo('RoleUnlock') },
  Sound: { path: referencesTo('sound') },
  Task: { type: referencesTo('TaskType'), rewards: readGoodsEntries, pre: referencesTo('Task') },
  ProcessRewards: { proRewards: readGoodsEntries },
  Buff: getBuffColumnReferences('BagSkill'),
  MiniGameBuff: getBuffColumnReferences('MiniGameSkill'),
  Gameatr: { icon: readPicturePaths },
  Monster: {
    spine: referencesTo('skeleton'),
    img: readPicturePaths,
    icon: readPicturePaths,
    buff: referencesTo('Buff'),
    skill: referencesTo('BagSkill'),
    normalAtk: referencesTo('BagSkill'),
  },
  bagMonsterLv: waveColumnReferences,
  MiniMonsterLv: waveColumnReferences,
  Skiilpool: {
    lvupPool: referencesTo('BagSkill'),
    norPassPool: referencesTo('Buff'),
    advPassPool: referencesTo('Buff'),
    norBuffPool: referencesTo('Buff'),
    advBuffPool: referencesTo('Buff'),
  },
  BagModeSkillPool: {
    // The backpack battle offers items, and the other modes offer cards.
    normalPool: (offers, { modeType }) =>
      poolReferencesTo(modeType === Mode.BACKPACKHERO ? 'EquipMergeLv' : 'Buff')(offers),
    adPool: (offers, { modeType }) =>
      poolReferencesTo(modeType === Mode.BACKPACKHERO ? 'EquipMergeLv' : 'Buff')(offers),
    norGem: poolReferencesTo('EquipMergeLv'),
    adGem: poolReferencesTo('EquipMergeLv'),
    norBuffPool: poolReferencesTo('Buff'),
    adBuffPool: poolReferencesTo('Buff'),
    greedGemPool: poolReferencesTo('Buff'),
    adGreedGemPool: poolReferencesTo('Buff'),
    greedEquipBuff: (rows) => [
      ...entryReferencesTo('EquipMergeLv')(rows),
      ...referencesTo('Buff')(rows.flatMap(([, ...buffs]) => buffs)),
    ],
  },
  PoolList: {
    Pool: (entries, { id }) => poolReferencesTo(id === PET_BUFF_POOL_ID ? 'MiniGameBuff' : 'Buff')(entries),
    otherValue: ([next]) => referencesTo('PoolList')(next),
    img: readPicturePaths,
  },
  BagSkill: skillColumnReferences,
  MiniGameSkill: skillColumnReferences,
  Weather: {
    icon: readPicturePaths,
    mask: referencesInFolder('picture', 'img/map/'),
    scene: referencesInFolder('picture', 'img/map/'),
    buff: referencesTo('Buff'),
    skill: referencesTo('BagSkill'),
    sfx: referencesInFolder('skeleton', 'bones/weather/'),
    particle: referencesTo('prefab'),
  },
};
