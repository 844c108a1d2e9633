import { chapterNumbers } from '../shared/chapters';
import { equipmentNames } from './equipment';
import { heroNames } from './heroes';

/** Words that stand inside texts built by rule. */
const names: Record<string, string> = {
  ...equipmentNames,
  ...heroNames,
  强力: 'Power',
  多重: 'Volley',
  急速: 'Haste',
  连发: 'Encore',
  大师: 'Mastery',
};

/** Tables build long series of texts by rule: these translate them by the same rule. */
const patterns: [source: RegExp, en: string][] = [
  [/^屠龙第(\d+)章$/, 'Chapter $1'],
  [/^通关第(\d+)章解锁$/, 'Clear Chapter $1 to unlock'],
  [/^通关主线第(\d+)章解锁$/, 'Clear Chapter $1 to unlock'],
  [/^通关主线第(\d+)关后可以继续$/, 'Clear Chapter $1 to go on'],
  [/^观看(\d+)次视频$/, 'Watch $1 videos'],
  [/^(.+)碎片$/, '$1 Shards'],
  [/^(.+)·(.+)$/, '$1: $2'],

  [/^全局生命([+-].+)$/, 'Max health $1'],
  [/^暴击率([+-].+)$/, 'Crit chance $1'],
  [/^暴击伤害([+-].+)$/, 'Crit damage $1'],
  [/^穿透数量([+-].+)$/, 'Pierce $1'],
  [/^相邻冷兵器冷却时间([+-].+)$/, 'Cooldown of blades beside it $1'],
  [/^相邻枪械伤害([+-].+)$/, 'Damage of guns beside it $1'],
  [/^伤害([+-].+)$/, 'Damage $1'],
  [/^冷却时间([+-].+)$/, 'Cooldown $1'],
  [/^弹道数量([+-].+)$/, 'Shots $1'],
  [/^释放次数([+-].+)$/, 'Casts $1'],
  [/^(.+)伤害([+-].+)$/, '$1 damage $2'],
  [/^(.+)冷却时间([+-].+)$/, '$1 cooldown $2'],
  [/^(.+)弹道数量([+-].+)$/, '$1 shots $2'],
  [/^(.+)释放次数([+-].+)$/, '$1 casts $2'],

  [/^登录游戏$/, 'Log in'],
  [/^累计登录(\d+)天$/, 'Log in on $1 days'],
  [/^每日商店购买(\d+)次$/, 'Buy from the Daily Shop $1 times'],
  [/^(?:累计)?扫荡(\d+)次$/, 'Sweep $1 times'],
  [/^(?:累计)?消耗钻石(\d+)$/, 'Spend $1 Diamonds'],
  [/^(?:累计)?消耗金币(\d+)$/, 'Spend $1 Coins'],
  [/^消耗体力(\d+)$/, 'Spend $1 Energy'],
  [/^看视频(\d+)次$/, 'Watch $1 videos'],
  [/^宝箱开启(\d+)次$/, 'Open $1 chests'],
  [/^累计开启宝箱(\d+)次$/, 'Open $1 chests'],
  [/^通关主线第(\d+)关$/, 'Clear Chapter $1'],
  [/^累计击杀怪物(\d+)只$/, 'Defeat $1 monsters'],
];

/** The English of a text that is built by rule. */
export function translateByRule(text: string): string | undefined {
  for (const [source, en] of patterns) {
    const match = text.match(source);
    if (match) return en.replace(/\$(\d)/g, (_, group) => names[match[group]] ?? match[group]);
  }
  return undefined;
}

/** Texts that code puts together from a number, so that they are looked up whole. */
export const composed = chapterNumbers.flatMap((chapter) => [
  `通关第${chapter}章解锁`,
  `通关主线第${chapter}章解锁`,
  `通关主线第${chapter}关后可以继续`,
]);
