import type { Texts } from './texts';

/** The mini games. */
export const smallModes: Texts = {
  飞刀模式: 'Knife Duel',
  让子弹飞: 'Bullet Rain',
  坚持时间: 'Time held',
  消灭敌人: 'Enemies beaten',
  弹来弹去: 'Bouncy Shots',
  末日屠龙: 'Dragon Hunt',
  尸潮防线: 'Horde Defense',
  一弹射穿: 'One Shot',
  全军出击: 'All Out Attack',
  龙神战争: 'Dragon War',
  龙神试炼: 'Dragon Trial',
  守中路: 'Hold the Middle',
  裁剪图案: 'Cut It Out',
  合成葡萄: 'Fruit Merge',
  弹跳球: 'Bounce Ball',

  '拖动瞄准，松手发射': 'Drag to aim, let go to shoot',
  划下没有蜜蜂的蜂巢: 'Cut off honey where no bee sits',
  '滑动一起转，松手一起射': 'Drag: all turn. Let go: all fire.',
  '消灭所有敌人，自己别中弹': "Hit them all, don't get hit",
  '向后拉，松手投掷': 'Pull back, let go to throw',
  '%d米': '%d m',
  飞斧: 'Throwing Axe',
  药瓶: 'Potion Bottle',
  红帽客: 'Red Hood',
  飞镖小燕: 'Swallow',
  守塔飞斧: 'Tower Guard',
  峡谷女巫: 'Canyon Witch',
  雪山长矛: 'Ice Spear',
  飞刀之王: 'Knife King',

  开始主线: 'Play Main Game',
  提前解锁: 'Unlock Now',
  '战斗准备中， 分钟后开启。 是否观看视频直接进入?': 'Not ready yet. Watch a video to enter right away?',
  '<b><outline color=black width=2>通关第2关,从主界面的玩法合集 进入<color=#00ff00>守中路</c>玩法</outline></b>':
    '<b><outline color=black width=2>Clear Chapter 2 and find <color=#00ff00>Hold the Middle</c> in Mini Games</outline></b>',
  '<b><outline color=black width=2>通关第%d关,从主界面的玩法合集进入 \n <color=#00ff00>守中路</c>玩法</outline></b>':
    '<b><outline color=black width=2>Clear Chapter %d and find \n <color=#00ff00>Hold the Middle</c> in Mini Games</outline></b>',

  切换角色: 'Switch Hero',
  我方回合: 'Your turn',
  敌方回合: "Enemy's turn",
  力度: 'Power',
  角度: 'Angle',
  '战力:': 'Power: ',
  '战力:1': 'Power: 1',
  '历史高分:%d': 'Best: %d',
  消一个: 'Remove One',
  抖一抖: 'Shake',
  '战斗准备中，%d分钟后开启。是否观看视频直接进入?':
    'The battle is ready in %d min. Watch a video to enter now?',
  '是否观看视频直接进入?': 'Watch a video to enter now?',
};
