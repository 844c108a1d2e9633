import type { TableName } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { WeightedIds } from '#game/config/columnTypes';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { Mode } from '#game/config/modes';
import type { tables } from '../../assets/tables';
import { PET_BUFF_POOL_ID } from '../../assets/tables/waves/guardingMid';

export type AssetKind = 'picture' | 'skeleton' | 'prefab' | 'sound' | 'record' | 'class';
/** Where a row is referenced: a table whose key column contains the id, or `table.column` for another column. */
type RowTarget = TableName | `${TableName}.${string}`;
export interface Reference {
  to: RowTarget | AssetKind;
  id: number | string;
}

type RowOf<Name extends TableName> = (typeof tables)[Name][number];
type ReferenceReaders<Row> = {
  [Column in keyof Row]?: (value: NonNullable<Row[Column]>, row: Row) => Reference[];
};

type Ids = number | string | readonly Ids[];
const flattenIds = (value: Ids): (number | string)[] => [value].flat(9) as (number | string)[];

/** Creates a reader for columns that only contain references. */
const createReferenceReader =
  (to: Reference['to']) =>
  (value: Ids): Reference[] =>
    flattenIds(value).map((id) => ({ to, id }));

/** Creates a reader for columns whose entries are lists that begin with a referenced id. */
const createEntryReferenceReader =
  (to: Reference['to']) =>
  (entries: readonly (readonly [number, ...unknown[]] | readonly number[])[]): Reference[] =>
    entries.map(([id]) => ({ to, id: id as number }));

const createWeightedReferenceReader =
  (to: Reference['to']) =>
  ([ids]: WeightedIds): Reference[] =>
    createReferenceReader(to)(ids);

/** Reads lists of alternating items and counts. */
const readItemReferences = (lists: number[][]): Reference[] =>
  createReferenceReader('CurrencyConfig')(lists.flatMap((list) => list.filter((_, i) => i % 2 === 0)));

const readGoodsReferences = createEntryReferenceReader('CurrencyConfig');
const readPictureReferences = createReferenceReader('picture');
const createFileReferenceReader =
  (to: AssetKind, folder: string) =>
  (name: string): Reference[] => [{ to, id: folder + name }];

/** Reads paths of skeletons and pictures that are joined by ";". */
const readAssetReferences = (paths: string): Reference[] =>
  paths.split(';').map((path) => ({ to: path.startsWith('img/') ? 'picture' : 'skeleton', id: path }));

const usesMiniGameSkills = (fighter: number): boolean =>
  fighter === 30900 || fighter === 30901 || fighter === 100;

function createReferenceReadersForBuffs(
  skills: 'BagSkill' | 'MiniGameSkill',
): ReferenceReaders<RowOf<'Buff'>> {
  return {
    icon: readPictureReferences,
    className: createReferenceReader('class'),
    attr: (ids) => createReferenceReader('Gameatr')(ids.filter((id) => id !== -1)),
    value: (values, { attr }) => [
      ...(attr[0] === Attribute.addSkill ? createReferenceReader(skills)(values[0]) : []),
      ...(attr[0] === Attribute.replaceRole ? createReferenceReader('Role.roleId')(values[0]) : []),
    ],
    skillId: (ids) => createReferenceReader(skills)(ids.filter((id) => id !== 0)),
    buffId: createReferenceReader('Buff'),
    res: ([effect]) => createReferenceReader('skeleton')(effect),
  };
}

const referenceReaderBySkillColumn: ReferenceReaders<RowOf<'BagSkill'>> = {
  skillClass: createReferenceReader('class'),
  icon: readPictureReferences,
  equipId: createReferenceReader('RoleUnlock'),
  bulletId: createReferenceReader('BulletEffect'),
  buffId: createEntryReferenceReader('Buff'),
  subId: createEntryReferenceReader('BagSkill'),
  soundId: createReferenceReader('Sound'),
  soundhitId: createReferenceReader('Sound'),
  hitEffect: createFileReferenceReader('prefab', 'entity/fight/effect/'),
};

/** The table that a dropped item refers to, by item. The last number of the drop is the id of the table row. */
const tableByDroppedItem: Partial<Record<number, RowTarget>> = {
  [Item.buffDrop]: 'PoolList',
  [Item.ranBuffDrop]: 'PoolList',
  [Item.boxBuffDrop]: 'PoolList',
  [Item.sbuffSelect]: 'PoolList',
  [Item.dynamite]: 'bagMonsterLv',
  [Item.buffIdDrop]: 'MiniGameBuff',
};

const referenceReaderByWaveColumn: ReferenceReaders<RowOf<'bagMonsterLv'>> = {
  monId: createReferenceReader('Monster'),
  dropExpRatio: (drops) => [
    ...readGoodsReferences(drops),
    ...drops.flatMap(([item, , , extra]) => {
      const to = tableByDroppedItem[item];
      return to ? [{ to, id: extra }] : [];
    }),
  ],
};

/** The table, assets or classes that the values of each column refer to. */
export const referenceReadersByTable: { [Name in TableName]?: ReferenceReaders<RowOf<Name>> } = {
  activity: {
    actIcon: readPictureReferences,
    sceneMap: readPictureReferences,
    reward: createReferenceReader('CurrencyConfig'),
    lvId: createReferenceReader('BagModeLv'),
    gameWinReward: readGoodsReferences,
  },
  adReward: { type: createReferenceReader('CurrencyConfig') },
  BagShopItem: {
    type: createReferenceReader('CurrencyConfig'),
    bgpath: readPictureReferences,
    icon: readPictureReferences,
    costType: createReferenceReader('CurrencyConfig'),
    equipId: createReferenceReader('RoleUnlock'),
    boxReward: readGoodsReferences,
    payShopId: createReferenceReader('PayShop'),
  },
  BulletEffect: {
    prefab: createFileReferenceReader('prefab', 'entity/fight/Bullet/'),
    res: readPictureReferences,
    spine: ([skeleton]) => createReferenceReader('skeleton')(skeleton),
    soundhitId: createReferenceReader('Sound'),
  },
  CurrencyConfig: { icon: readPictureReferences },
  sign: { signReward: readGoodsReferences, signAdReward: readGoodsReferences },
  RoleLv: {
    roleId: createReferenceReader('RoleUnlock'),
    buff: createReferenceReader('Buff'),
    baseAtr: createEntryReferenceReader('Gameatr'),
  },
  TowerLv: { towerId: createReferenceReader('RoleUnlock'), baseAtr: createEntryReferenceReader('Gameatr') },
  EquipLv: {
    equipId: createReferenceReader('RoleUnlock'),
    skill: createReferenceReader('BagSkill'),
    unlockBuff: createReferenceReader('Buff'),
    upgradeCost: (price) => readGoodsReferences([price]),
    baseAtr: createEntryReferenceReader('Gameatr'),
    buff: createReferenceReader('Buff'),
  },
  EquipMergeLv: {
    equipId: createReferenceReader('RoleUnlock'),
    icon: readPictureReferences,
    res: readPictureReferences,
    spine: createReferenceReader('skeleton'),
    skill: createReferenceReader('BagSkill'),
    buff: createReferenceReader('Buff'),
    bulletId: createReferenceReader('BulletEffect'),
    relateEquip: createReferenceReader('EquipMergeLv'),
    // Eggs can also contain money and fragments, which have goods types 1 and 2.
    gemWeight: (outcomes) =>
      outcomes.map(([id, , , goodsType]) => ({
        to: goodsType === 1 || goodsType === 2 ? 'CurrencyConfig' : 'EquipMergeLv',
        id,
      })),
  },
  BagModeLv: {
    pathId: createReferenceReader('dragonPath'),
    lvicon: readPictureReferences,
    sceneMap: readPictureReferences,
    sceneElement: readPictureReferences,
    waveReward: readItemReferences,
    gameWinReward: readGoodsReferences,
    unlockLvid: createReferenceReader('BagModeLv'),
    preUnlockLvid: createReferenceReader('BagModeLv'),
    lvMould: createReferenceReader('bagMonsterLv.lv'),
  },
  MiniGameLv: {
    lvid: (lvid, { type }) => {
      if (type === Mode.CHAINS) return createReferenceReader('BagModeLv')(lvid);
      return createReferenceReader(type === Mode.GUARDINGMID ? 'MiniMonsterLv.lv' : 'bagMonsterLv.lv')(lvid);
    },
    icon: readPictureReferences,
    roleId: createReferenceReader('Role.roleId'),
    lvPrefab: (path) =>
      path.startsWith('img/')
        ? createReferenceReader('picture')(path.split('|'))
        : createReferenceReader('prefab')(path),
    otherValue: (values, { type }) =>
      type === Mode.GUARDINGMID ? createReferenceReader('Role.roleId')(values[0]) : [],
  },
  dragonPath: {
    dragonLvId: createReferenceReader('bagMonsterLv.lv'),
    roleId: createReferenceReader('Role.roleId'),
    otherValue: ([, captive = []]) => createReferenceReader('Role.roleId')(captive.slice(0, 1)),
  },
  PayShop: { reward: readItemReferences },
  RoleUnlock: {
    icon: readPictureReferences,
    uiSpine: readAssetReferences,
    spine: readAssetReferences,
    startSkill: (skill, { id }) =>
      createReferenceReader(usesMiniGameSkills(id) ? 'MiniGameSkill' : 'BagSkill')(skill),
    startBuff: createReferenceReader('Buff'),
  },
  Role: { roleId: createReferenceReader('RoleUnlock') },
  Sound: { path: createReferenceReader('sound') },
  Task: {
    type: createReferenceReader('TaskType'),
    rewards: readGoodsReferences,
    pre: createReferenceReader('Task'),
  },
  ProcessRewards: { proRewards: readGoodsReferences },
  Buff: createReferenceReadersForBuffs('BagSkill'),
  MiniGameBuff: createReferenceReadersForBuffs('MiniGameSkill'),
  Gameatr: { icon: readPictureReferences },
  Monster: {
    spine: createReferenceReader('skeleton'),
    img: readPictureReferences,
    icon: readPictureReferences,
    buff: createReferenceReader('Buff'),
    skill: createReferenceReader('BagSkill'),
    normalAtk: createReferenceReader('BagSkill'),
  },
  bagMonsterLv: referenceReaderByWaveColumn,
  MiniMonsterLv: referenceReaderByWaveColumn,
  Skiilpool: {
    lvupPool: createReferenceReader('BagSkill'),
    norPassPool: createReferenceReader('Buff'),
    advPassPool: createReferenceReader('Buff'),
    norBuffPool: createReferenceReader('Buff'),
    advBuffPool: createReferenceReader('Buff'),
  },
  BagModeSkillPool: {
    // The backpack battle offers items, and the other modes offer cards.
    normalPool: (offers, { modeType }) =>
      createWeightedReferenceReader(modeType === Mode.BACKPACKHERO ? 'EquipMergeLv' : 'Buff')(offers),
    adPool: (offers, { modeType }) =>
      createWeightedReferenceReader(modeType === Mode.BACKPACKHERO ? 'EquipMergeLv' : 'Buff')(offers),
    norGem: createWeightedReferenceReader('EquipMergeLv'),
    adGem: createWeightedReferenceReader('EquipMergeLv'),
    norBuffPool: createWeightedReferenceReader('Buff'),
    adBuffPool: createWeightedReferenceReader('Buff'),
    greedGemPool: createWeightedReferenceReader('Buff'),
    adGreedGemPool: createWeightedReferenceReader('Buff'),
    greedEquipBuff: (rows) => [
      ...createEntryReferenceReader('EquipMergeLv')(rows),
      ...createReferenceReader('Buff')(rows.flatMap(([, ...buffs]) => buffs)),
    ],
  },
  PoolList: {
    Pool: (entries, { id }) =>
      createWeightedReferenceReader(id === PET_BUFF_POOL_ID ? 'MiniGameBuff' : 'Buff')(entries),
    otherValue: ([next]) => createReferenceReader('PoolList')(next),
    img: readPictureReferences,
  },
  BagSkill: referenceReaderBySkillColumn,
  MiniGameSkill: referenceReaderBySkillColumn,
  Weather: {
    icon: readPictureReferences,
    mask: createFileReferenceReader('picture', 'img/map/'),
    scene: createFileReferenceReader('picture', 'img/map/'),
    buff: createReferenceReader('Buff'),
    skill: createReferenceReader('BagSkill'),
    sfx: createFileReferenceReader('skeleton', 'bones/weather/'),
    particle: createReferenceReader('prefab'),
  },
};
