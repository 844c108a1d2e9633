import { equipmentNames } from './equipment';
import { heroNames } from './heroes';
import { mapTranslation, type Texts, type Translation } from './texts';

/** Words that stand inside texts built by rule. */
const names: Texts = {
  ...equipmentNames,
  ...heroNames,
  强力: ['Power', 'Sức mạnh', 'パワー', '파워'],
  多重: ['Multishot', 'Đa xạ', 'マルチショット', '멀티샷'],
  急速: ['Haste', 'Thần tốc', 'ヘイスト', '신속'],
  连发: ['Encore', 'Tái diễn', 'アンコール', '앙코르'],
  加速光环: ['Speed Aura', 'Hào quang tốc độ', 'スピードオーラ', '가속 오라'],
  强力光环: ['Power Aura', 'Hào quang sức mạnh', 'パワーオーラ', '파워 오라'],
  大师: ['Mastery', 'Bậc thầy', '極意', '달인'],
};

/** Tables build long series of texts by rule: these translate them by the same rule. */
const patterns: [source: RegExp, translation: Translation][] = [
  [/^屠龙第(\d+)章$/, ['Chapter $1', 'Chương $1', '第$1章', '제$1장']],
  [/^观看(\d+)次视频$/, ['Watch $1 videos', 'Xem $1 video', '動画を$1回見る', '영상 $1회 보기']],
  [/^(.+)碎片$/, ['$1 Shards', 'Mảnh $1', '$1のかけら', '$1 조각']],
  [/^(.+)·(.+)$/, ['$1: $2', '$1: $2', '$1・$2', '$1: $2']],

  [/^全局生命([+-].+)$/, ['Max health $1', 'Máu tối đa $1', '最大HP $1', '최대 체력 $1']],
  [/^暴击率([+-].+)$/, ['Crit chance $1', 'Tỉ lệ chí mạng $1', '会心率 $1', '치명타 확률 $1']],
  [/^暴击伤害([+-].+)$/, ['Crit damage $1', 'Sát thương chí mạng $1', '会心ダメージ $1', '치명타 피해 $1']],
  [/^穿透数量([+-].+)$/, ['Pierce $1', 'Xuyên thấu $1', '貫通 $1', '관통 $1']],
  [/^相邻冷兵器冷却时间([+-].+)$/, 'Blades next to it: cooldown $1'],
  [/^相邻枪械伤害([+-].+)$/, 'Guns next to it: damage $1'],
  [/^伤害([+-].+)$/, ['Damage $1', 'Sát thương $1', 'ダメージ $1', '피해 $1']],
  [/^冷却时间([+-].+)$/, ['Cooldown $1', 'Hồi chiêu $1', 'クールダウン $1', '재사용 대기 $1']],
  [/^弹道数量([+-].+)$/, ['Shots $1', 'Số đạn $1', '弾数 $1', '발사 수 $1']],
  [/^释放次数([+-].+)$/, ['Volleys $1', 'Số lần tung chiêu $1', '発動回数 $1', '시전 횟수 $1']],
  [/^(.+)伤害([+-].+)$/, ['$1 damage $2', 'Sát thương $1 $2', '$1のダメージ $2', '$1 피해 $2']],
  [
    /^(.+)冷却时间([+-].+)$/,
    ['$1 cooldown $2', 'Hồi chiêu $1 $2', '$1のクールダウン $2', '$1 재사용 대기 $2'],
  ],
  [/^(.+)弹道数量([+-].+)$/, ['$1 shots $2', 'Số đạn $1 $2', '$1の弾数 $2', '$1 발사 수 $2']],
  [/^(.+)释放次数([+-].+)$/, ['$1 volleys $2', 'Số lần dùng $1 $2', '$1の発動回数 $2', '$1 시전 횟수 $2']],

  [/^登录游戏$/, 'Log in'],
  [/^累计登录(\d+)天$/, 'Days logged in: $1'],
  [/^每日商店购买(\d+)次$/, 'Buy from the Daily Shop: $1'],
  [/^(?:累计)?扫荡(\d+)次$/, 'Sweep: $1'],
  [/^(?:累计)?消耗钻石(\d+)$/, 'Spend $1 Diamonds'],
  [/^(?:累计)?消耗金币(\d+)$/, 'Spend $1 Coins'],
  [/^消耗体力(\d+)$/, 'Spend $1 Energy'],
  [/^看视频(\d+)次$/, 'Watch videos: $1'],
  [/^宝箱开启(\d+)次$/, 'Open chests: $1'],
  [/^累计开启宝箱(\d+)次$/, 'Open chests: $1'],
  [/^通关主线第(\d+)关$/, 'Clear Chapter $1'],
  [/^累计击杀怪物(\d+)只$/, 'Defeat $1 monsters'],
];

/** What stands in a group of the pattern, in one language: numbers stay as they are. */
function word(text: string, language: number): string {
  const name = names[text] ?? text;
  return typeof name === 'string' ? name : name[language];
}

/** The translation of a text that is built by rule. */
export function translateByRule(text: string): Translation | undefined {
  for (const [source, translation] of patterns) {
    const groups = text.match(source);
    if (!groups) continue;
    return mapTranslation(translation, (pattern, language) =>
      pattern.replace(/\$(\d)/g, (_, group) => word(groups[group], language)),
    );
  }
  return undefined;
}
