import type { BagGuideRow } from '#game/config/BagGuideCfg';

/** Tutorial texts. The game refers to each step by its position in this list, so don't insert or remove rows. */
const rows: BagGuideRow[] = [
  { id: 10000, desc: '按住屏幕可以左右移动' },
  { id: 10001, desc: '将下方刷出的装备，全部放到背包中' },
  { id: 10002, desc: '击败宝箱后可获得属性强化，选择1个属性强化吧' },
  { id: 10003, desc: '相同的装备可以合成升级' },
  { id: 10004, desc: '钱袋会在每波结束后，额外产出银币', btnClick: 1 },
  { id: 10005, desc: '准备好了，我们开始战斗吧' },
  { id: 10006, desc: '击败宝箱后可获得属性强化，选择1个属性强化吧' },
  { id: 10007, desc: '每击败一波僵尸，都可以获得些银币，接下来我们继续整理背包吧', btnClick: 1 },
  { id: 10008, desc: '将新的格子拼接上去，扩展背包空间' },
  { id: 10009, desc: '使用银币刷新装备，获得更多的装备' },
  { id: 10010, desc: '充分利用背包空间，成为收纳大师吧', btnClick: 1 },
  { id: 10011, desc: '获得了武器碎片，去升级武器变强吧' },
  { id: 10012 },
  { id: 10013, desc: '升级武器后，可增加基础属性，特定等级还会解锁新的强化属性' },
  { id: 10014, desc: '随着通关，可解锁更多强力武器', btnClick: 1 },
  { id: 10015, desc: '巨龙再次来袭，迎接挑战吧!' },
  { id: 10016, desc: '开始打龙吧!', btnClick: 1 },
  // Marks the end of the tutorial.
  { id: 10017 },
];
export default rows;
