import type { TableName } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { WeightedIds } from '#game/config/columnTypes';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { Mode } from '#game/config/modes';
import type { tables } from '../../assets/tables';

export type AssetKind = 'picture' | 'skeleton' | 'prefab' | 'sound' | 'record' | 'class';
/** The rows of a table, which are referred to by their key or by the values of another column. */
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

/** Reads columns in which every number or text is a reference. */
const all =
  (to: Reference['to']) =>
  (value: Ids): Reference[] =>
    flatten(value).map((id) => ({ to, id }));

/** Reads columns in which every entry starts with a reference. */
const firstOfEach =
  (to: Reference['to']) =>
  (entries: readonly (readonly [number, ...unknown[]] | readonly number[])[]): Reference[] =>
    entries.map(([id]) => ({ to, id: id as number }));

const pool =
  (to: Reference['to']) =>
  ([ids]: WeightedIds): Reference[] =>
    all(to)(ids);

/** Reads lists in which items and counts alternate. */
const alternatingItems = (lists: number[][]): Reference[] =>
  all('CurrencyConfig')(lists.flatMap((list) => list.filter((_, i) => i % 2 === 0)));

const goods = firstOfEach('CurrencyConfig');
const picture = all('picture');
const inFolder =
  (to: AssetKind, folder: string) =>
  (name: string): Reference[] => [{ to, id: folder + name }];

/** Reads paths of skeletons and pictures that are joined by ";". */
const joinedPaths = (paths: string): Reference[] =>
  paths.split(';').map((path) => ({ to: path.startsWith('img/') ? 'picture' : 'skeleton', id: path }));

/** Id of the pool with the buffs for the hero's pet in the mode Hold the Middle. */
const PET_POOL_ID = 2;
const usesMiniGameTables = (fighter: number): boolean =>
  fighter === 30900 || fighter === 30901 || fighter === 100;

function buffColumns(skills: 'BagSkill' | 'MiniGameSkill'): ColumnReferences<RowOf<'Buff'>> {
  return {
    icon: picture,
    className: all('class'),
    attr: (ids) => all('Gameatr')(ids.filter((id) => id !== -1)),
    value: (values, { attr }) => [
      ...(attr[0] === Attribute.addSkill ? all(skills)(values[0]) : []),
      ...(attr[0] === Attribute.replaceRole ? all('Role.roleId')(values[0]) : []),
    ],
    skillId: (ids) => all(skills)(ids.filter((id) => id !== 0)),
    buffId: all('Buff'),
    res: ([effect]) => all('skeleton')(effect),
  };
}

const skillColumns: ColumnReferences<RowOf<'BagSkill'>> = {
  skillClass: all('class'),
  icon: picture,
  equipId: all('RoleUnlock'),
  bulletId: all('BulletEffect'),
  buffId: firstOfEach('Buff'),
  subId: firstOfEach('BagSkill'),
  soundId: all('Sound'),
  soundhitId: all('Sound'),
  hitEffect: inFolder('prefab', 'entity/fight/effect/'),
};

/**
 * Tables to which the last number of a drop refers, by the dropped item. For all other items, this number isn't an id.
 */
const dropTargets: Partial<Record<number, RowTarget>> = {
  [Item.buffDrop]: 'PoolList',
  [Item.ranBuffDrop]: 'PoolList',
  [Item.boxBuffDrop]: 'PoolList',
  [Item.sbuffSelect]: 'PoolList',
  [Item.dynamite]: 'bagMonsterLv',
  [Item.buffIdDrop]: 'MiniGameBuff',
};

const waveColumns: ColumnReferences<RowOf<'bagMonsterLv'>> = {
  monId: all('Monster'),
  dropExpRatio: (drops) => [
    ...goods(drops),
    ...drops.flatMap(([item, , , extra]) => {
      const to = dropTargets[item];
      return to ? [{ to, id: extra }] : [];
    }),
  ],
};

/** Defines for each column to which table, assets or classes its values refer. */
export const references: { [Name in TableName]?: ColumnReferences<RowOf<Name>> } = {
  activity: {
    actIcon: picture,
    sceneMap: picture,
    reward: all('CurrencyConfig'),
    lvId: all('BagModeLv'),
    gameWinReward: goods,
  },
  adReward: { type: all('CurrencyConfig') },
  BagShopItem: {
    type: all('CurrencyConfig'),
    bgpath: picture,
    icon: picture,
    costType: all('CurrencyConfig'),
    equipId: all('RoleUnlock'),
    boxReward: goods,
    payShopId: all('PayShop'),
  },
  BulletEffect: {
    prefab: inFolder('prefab', 'entity/fight/Bullet/'),
    res: picture,
    spine: ([skeleton]) => all('skeleton')(skeleton),
    soundhitId: all('Sound'),
  },
  CurrencyConfig: { icon: picture },
  sign: { signReward: goods, signAdReward: goods },
  RoleLv: { roleId: all('RoleUnlock'), buff: all('Buff'), baseAtr: firstOfEach('Gameatr') },
  TowerLv: { towerId: all('RoleUnlock'), baseAtr: firstOfEach('Gameatr') },
  EquipLv: {
    equipId: all('RoleUnlock'),
    skill: all('BagSkill'),
    unlockBuff: all('Buff'),
    upgradeCost: (price) => goods([price]),
    baseAtr: firstOfEach('Gameatr'),
    buff: all('Buff'),
  },
  EquipMergeLv: {
    equipId: all('RoleUnlock'),
    icon: picture,
    res: picture,
    spine: all('skeleton'),
    skill: all('BagSkill'),
    buff: all('Buff'),
    bulletId: all('BulletEffect'),
    relateEquip: all('EquipMergeLv'),
    // Eggs can also contain money and fragments, which have goods types 1 and 2.
    gemWeight: (outcomes) =>
      outcomes.map(([id, , , goodsType]) => ({
        to: goodsType === 1 || goodsType === 2 ? 'CurrencyConfig' : 'EquipMergeLv',
        id,
      })),
  },
  BagModeLv: {
    pathId: all('dragonPath'),
    lvicon: picture,
    sceneMap: picture,
    sceneElement: picture,
    waveReward: alternatingItems,
    gameWinReward: goods,
    unlockLvid: all('BagModeLv'),
    preUnlockLvid: all('BagModeLv'),
    lvMould: all('bagMonsterLv.lv'),
  },
  MiniGameLv: {
    lvid: (lvid, { type }) => {
      if (type === Mode.CHAINS) return all('BagModeLv')(lvid);
      return all(type === Mode.GUARDINGMID ? 'MiniMonsterLv.lv' : 'bagMonsterLv.lv')(lvid);
    },
    icon: picture,
    roleId: all('Role.roleId'),
    lvPrefab: (path) => (path.startsWith('img/') ? all('picture')(path.split('|')) : all('prefab')(path)),
    otherValue: (values, { type }) => (type === Mode.GUARDINGMID ? all('Role.roleId')(values[0]) : []),
  },
  dragonPath: {
    dragonLvId: all('bagMonsterLv.lv'),
    roleId: all('Role.roleId'),
    otherValue: ([, captive = []]) => all('Role.roleId')(captive.slice(0, 1)),
  },
  PayShop: { reward: alternatingItems },
  RoleUnlock: {
    icon: picture,
    uiSpine: joinedPaths,
    spine: joinedPaths,
    startSkill: (skill, { id }) => all(usesMiniGameTables(id) ? 'MiniGameSkill' : 'BagSkill')(skill),
    startBuff: all('Buff'),
  },
  Role: { roleId: all('RoleUnlock') },
  Sound: { path: all('sound') },
  Task: { type: all('TaskType'), rewards: goods, pre: all('Task') },
  ProcessRewards: { proRewards: goods },
  Buff: buffColumns('BagSkill'),
  MiniGameBuff: buffColumns('MiniGameSkill'),
  Gameatr: { icon: picture },
  Monster: {
    spine: all('skeleton'),
    img: picture,
    icon: picture,
    buff: all('Buff'),
    skill: all('BagSkill'),
    normalAtk: all('BagSkill'),
  },
  bagMonsterLv: waveColumns,
  MiniMonsterLv: waveColumns,
  Skiilpool: {
    lvupPool: all('BagSkill'),
    norPassPool: all('Buff'),
    advPassPool: all('Buff'),
    norBuffPool: all('Buff'),
    advBuffPool: all('Buff'),
  },
  BagModeSkillPool: {
    // The backpack battle offers items, and the other modes offer cards.
    normalPool: (offers, { modeType }) =>
      pool(modeType === Mode.BACKPACKHERO ? 'EquipMergeLv' : 'Buff')(offers),
    adPool: (offers, { modeType }) => pool(modeType === Mode.BACKPACKHERO ? 'EquipMergeLv' : 'Buff')(offers),
    norGem: pool('EquipMergeLv'),
    adGem: pool('EquipMergeLv'),
    norBuffPool: pool('Buff'),
    adBuffPool: pool('Buff'),
    greedGemPool: pool('Buff'),
    adGreedGemPool: pool('Buff'),
    greedEquipBuff: (rows) => [
      ...firstOfEach('EquipMergeLv')(rows),
      ...all('Buff')(rows.flatMap(([, ...buffs]) => buffs)),
    ],
  },
  PoolList: {
    Pool: (entries, { id }) => pool(id === PET_POOL_ID ? 'MiniGameBuff' : 'Buff')(entries),
    otherValue: ([next]) => all('PoolList')(next),
    img: picture,
  },
  BagSkill: skillColumns,
  MiniGameSkill: skillColumns,
  Weather: {
    icon: picture,
    mask: inFolder('picture', 'img/map/'),
    scene: inFolder('picture', 'img/map/'),
    buff: all('Buff'),
    skill: all('BagSkill'),
    sfx: inFolder('skeleton', 'bones/weather/'),
    particle: all('prefab'),
  },
};
