import type { Texts } from './texts';

export const heroNames: Texts = {
  小帅: ['Leo', 'Leo', 'レオ', '레오'],
  小黑: ['Shade', 'Shade', 'シェード', '셰이드'],
  小美: ['Mia', 'Mia', 'ミア', '미아'],
};

/** Heroes, their talents, and the fighters of single modes. */
export const heroes: Texts = {
  ...heroNames,
  解锁: ['Unlock', 'Mở khóa', '解放', '해제'],
  获得碎片: 'Get Shards',
  困难章节的进度宝箱可获得碎片: 'Shards wait in the last chests of Hard chapters',

  '捡到第一把匕首那天，他就决定要屠龙。': 'He found a dagger one day, and his mind was made up: dragons!',
  '话不多，口袋很多，什么都能派上用场。': 'Few words, many pockets, and a use for everything.',
  '运气也是实力，她的实力特别强。': 'Luck is a skill, and hers is maxed out.',

  有备而来: 'Well Prepared',
  开局额外获得一把2级匕首: 'Start with an extra Lv. 2 Dagger',
  识货: 'Sharp Eye',
  更容易刷出2级装备: 'More Lv. 2 gear to choose from',
  多多益善: 'The More the Merrier',
  每次整理背包时多刷出1件装备: 'One more piece of gear each time you pack',
  巧手: 'Clever Hands',
  '合成时有10%概率多升1级': '10% chance to gain an extra level when merging',
  强壮: 'Sturdy',

  暗袋: 'Secret Pocket',
  开局解锁暂存格: 'Start with the store slot open',
  袖里乾坤: 'Up the Sleeve',
  暂存格中的装备也会参加战斗: 'Stored gear fights too',
  偷偷打磨: 'Quiet Polish',
  '每次整理背包时，暂存的装备有20%概率升级': 'Stored gear has a 20% chance to level up each time you pack',
  秘密武器: 'Secret Weapon',
  '暂存格中的装备伤害+160%': 'Stored gear deals +160% damage',
  狠角色: 'Tough Cookie',

  好运开场: 'Lucky Start',
  战斗开始时获得一次属性选择: 'Choose a boost when the battle begins',
  再来一次: 'Once More',
  免费刷新一次属性: 'One free refresh of your boosts',
  选择困难: 'Spoiled for Choice',
  选择属性时多1个选项: 'One more boost to choose from',
  欧皇: 'Born Lucky',
  首次选择属性时更容易出现稀有属性: 'Better odds of a rare boost the first time',
  手速: 'Fast Hands',

  弓手: 'Archer',
  枪手: 'Gunner',
  法师: 'Mage',
  '连环快箭，箭无虚发': 'Rapid arrows that never miss',
  '左右开弓，火力全开': 'Two guns, all in',
  魔法弹穿透一切: 'Magic bolts that go through everything',

  神龙猎手: 'Leo the Hunter',
  子弹小帅: 'Bullet Leo',
  子弹小黑: 'Bullet Shade',
  子弹小美: 'Bullet Mia',
  营救小帅: 'Leo to the Rescue',
  武装小帅: 'Leo, Fully Armed',
  熔岩小帅: 'Lava Leo',
  被困的小黑: 'Shade in Trouble',
  被困的小美: 'Mia in Trouble',
  人质: 'Captive',
  科学家: 'Mad Scientist',
  小帅弹来弹去: 'Bouncy Leo',
  小帅一弹射穿: 'One-Shot Leo',
  巨龙: 'Dragon',
  小狗: 'Buddy',
  试用小帅: 'Leo (trial)',
  试用小狗: 'Buddy (trial)',
};
