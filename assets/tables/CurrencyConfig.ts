import type { CurrencyConfigRow } from '#game/config/CurrencyConfigCfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { GoodsType } from '#game/terms/enums';
import { equipment } from './facts/equipment';
import { heroes } from './facts/heroes';

type GoodsEntry = [id: Item, name: string, desc?: string, rarity?: number];

const money: GoodsEntry[] = [
  [Item.Energy, '体力', '出发屠龙前，先吃饱喝足'],
  [Item.Coin, '金币', '用于升级装备和角色'],
  [Item.Crystal, '水晶'],
  [Item.GOLD, '金条'],
  [Item.Vedio, '视频'],
  [Item.Mana, '法力'],
  [Item.Amethyst, '紫晶'],
  [Item.Amethyst_In, '紫晶'],
  [Item.Diamond, '钻石', '用于在商店购买装备宝箱金币', 2],
  [Item.silver, '银币', '背包战斗中用来刷新装备'],
  [Item.adcoupons_in, '广告券'],
  [Item.adcoupons_out, '广告券', '使用后可跳过一次广告'],
  [Item.score, '积分'],
  [Item.boxkey, '宝箱钥匙'],
  [Item.advboxkey, '高级宝箱钥匙'],
  [Item.purchases, '购买'],
  [Item.DayTaskCoin, '日活跃'],
  [Item.WeekTaskCoin, '周活跃'],
  [Item.Share, '分享'],
  [Item.goldMine, '金矿'],
];

const chestsAndFragments: GoodsEntry[] = [
  [Item.Box, '宝箱'],
  [Item.High_Box, '高级宝箱'],
  [Item.Equipfragments, '普通装备碎片', '随机获得一种普通装备的碎片', 1],
  [Item.BEquipfragments, '稀有装备碎片', '随机获得一种稀有装备的碎片', 2],
  [Item.AEquipfragments, '史诗装备碎片', '随机获得一种史诗装备的碎片', 3],
  [Item.SEquipfragments, '传说装备碎片', '随机获得一种传说装备的碎片', 4],
  [Item.adcoupons_gift, '免广告礼包', '开启后获得2~4张免广告券'],
  [Item.Herofragments_dz, '英雄碎片'],
  [Item.Herofragments_ed, '英雄碎片'],
  [Item.Herofragments_hzg, '英雄碎片'],
  [Item.Herofragments_sb, '英雄碎片'],
];

/** Pickups that only drop in fights. `type` determines what happens when the hero collects them. */
const fightPickups: [type: number, ...GoodsEntry][] = [
  [GoodsType.OpenBuffSelect, Item.buffSelect, '属性宝箱'],
  [GoodsType.OpenBuffSelect, Item.sbuffSelect, '金色传说'],
  [GoodsType.OpenBuffSelect, Item.buffSelect21, '属性二选一'],
  [GoodsType.DragonBall, Item.dragonBall1, '龙珠1'],
  [GoodsType.DragonBall, Item.dragonBall2, '龙珠2'],
  [GoodsType.DragonBall, Item.dragonBall3, '龙珠3'],
  [GoodsType.DragonBall, Item.dragonBall4, '龙珠4'],
  [GoodsType.DragonBall, Item.dragonBall5, '龙珠5'],
  [GoodsType.DragonBall, Item.dragonBall6, '龙珠6'],
  [GoodsType.DragonBall, Item.dragonBall7, '龙珠7'],
  [GoodsType.Special, Item.buffDrop, '属性'],
  [GoodsType.RandomBuffDrop, Item.ranBuffDrop, '随机属性'],
  [GoodsType.BuffDropSelect, Item.boxBuffDrop, '宝箱属性'],
  [GoodsType.BuffDropSelect, Item.buffIdDrop, '属性'],
  [95, Item.dynamite, '火药桶'],
  [GoodsType.OpenBuffSelect, Item.evilBox, '恶魔宝箱'],
  [GoodsType.MergeEquip, Item.fightreward, '战斗奖励'],
];

const createGoodsRow = (type: number, [id, name, desc, rarity = 1]: GoodsEntry): CurrencyConfigRow => ({
  id,
  define: Item[id],
  type,
  rarity,
  name,
  desc,
  icon: id === Item.adcoupons_out ? 'img/lobby/icon_adcard' : `img/icon/c${id}`,
});

/**
 * Creates the fragments that unlock a hero or a piece of equipment. They have the same id and picture as the hero or
 * the equipment.
 */
const createFragmentRow = (id: number, name: string, rarity: number): CurrencyConfigRow => ({
  id,
  define: Item[id] ?? `fragments${id}`,
  type: GoodsType.Fragment,
  rarity,
  name: `${name}碎片`,
  desc: '集齐后可解锁或升级',
  icon: `img/icon/r${id}`,
});

const rows: CurrencyConfigRow[] = [
  ...money.map((entry) => createGoodsRow(GoodsType.Money, entry)),
  ...chestsAndFragments.map((entry) => createGoodsRow(GoodsType.Fragment, entry)),
  ...fightPickups.map(([type, ...entry]) => createGoodsRow(type, entry)),
  ...equipment.map(({ id, name, rarity }) => createFragmentRow(id, name, rarity)),
  ...heroes.map(({ id, name, rarity }) => createFragmentRow(id, name, rarity)),
];
export default rows;
