import { containsChinese } from '../facts/translatableTexts';
import { equipmentNameTranslations } from './equipment';
import { heroNameTranslations } from './heroes';
import { changeInAllLanguages, type Translation, type Translations } from './texts';

/** Words that the `translationPatterns` insert into their translations. */
const insertedWordTranslations: Translations = {
  ...equipmentNameTranslations,
  ...heroNameTranslations,
  强力: ['Power', 'Uy lực', '剛力', '파워'],
  多重: ['Multishot', 'Phân thân', '拡散', '멀티샷'],
  急速: ['Haste', 'Thần tốc', '速攻', '신속'],
  连发: ['Encore', 'Liên hoàn', '追撃', '추가타'],
  加速光环: ['Speed Aura', 'Tăng tốc', '速攻オーラ', '신속 오라'],
  强力光环: ['Power Aura', 'Trợ lực', '剛力オーラ', '파워 오라'],
  大师: ['Mastery', 'Bậc thầy', '極意', '달인'],
};

/**
 * Translations for texts that the tables put together from several words, such as the names of fragments. Each pattern
 * stands for a whole series of texts.
 */
const translationPatterns: [source: RegExp, translation: Translation][] = [
  [/^屠龙第(\d+)章$/, ['Chapter $1', 'Chương $1', '第$1章', '챕터 $1']],
  [/^观看(\d+)次视频$/, ['Watch $1 videos', 'Xem $1 video', '動画を$1回見る', '영상 $1회 보기']],
  [/^(.+)碎片$/, ['$1 Shards', 'Mảnh $1', '$1のかけら', '$1 조각']],
  [/^(.+)·(.+)$/, ['$1: $2', '$1: $2', '$1・$2', '$1: $2']],

  [/^全局生命([+-].+)$/, ['Max health $1', 'Máu tối đa $1', '最大HP $1', '최대 체력 $1']],
  [/^暴击率([+-].+)$/, ['Crit chance $1', 'Chí mạng $1', '会心率 $1', '치명타 확률 $1']],
  [/^暴击伤害([+-].+)$/, ['Crit damage $1', 'Lực chí mạng $1', '会心ダメージ $1', '치명타 피해 $1']],
  [/^穿透数量([+-].+)$/, ['Pierce $1', 'Xuyên thấu $1', '貫通 $1', '관통 $1']],
  [
    /^相邻冷兵器冷却时间([+-].+)$/,
    [
      'Blades and bows next to it: cooldown $1',
      'Dao kiếm, cung bên cạnh: hồi chiêu $1',
      'となりの刃物・弓の発動間隔 $1',
      '옆의 날붙이·활 쿨타임 $1',
    ],
  ],
  [
    /^相邻枪械伤害([+-].+)$/,
    [
      'Guns next to it: damage $1',
      'Súng bên cạnh: sát thương $1',
      'となりの銃のダメージ $1',
      '옆의 총기 피해량 $1',
    ],
  ],
  [/^伤害([+-].+)$/, ['Damage $1', 'Sát thương $1', 'ダメージ $1', '피해량 $1']],
  [/^冷却时间([+-].+)$/, ['Cooldown $1', 'Hồi chiêu $1', '発動間隔 $1', '쿨타임 $1']],
  [/^弹道数量([+-].+)$/, ['Shots $1', 'Số đạn $1', '発射数 $1', '투사체 $1']],
  [/^释放次数([+-].+)$/, ['Volleys $1', 'Lượt đánh $1', '攻撃回数 $1', '공격 횟수 $1']],
  [
    /^(.+)治疗和伤害([+-].+)$/,
    [
      '$1 healing and damage $2',
      '$1: hồi máu, sát thương $2',
      '$1の回復とダメージ $2',
      '$1 치유량과 피해량 $2',
    ],
  ],
  [/^(.+)伤害([+-].+)$/, ['$1 damage $2', '$1: sát thương $2', '$1のダメージ $2', '$1 피해량 $2']],
  [/^(.+)冷却时间([+-].+)$/, ['$1 cooldown $2', '$1: hồi chiêu $2', '$1の発動間隔 $2', '$1 쿨타임 $2']],
  [/^(.+)弹道数量([+-].+)$/, ['$1 shots $2', '$1: số đạn $2', '$1の発射数 $2', '$1 투사체 $2']],
  [/^(.+)释放次数([+-].+)$/, ['$1 volleys $2', '$1: lượt đánh $2', '$1の攻撃回数 $2', '$1 공격 횟수 $2']],

  [/^登录游戏$/, ['Log in', 'Đăng nhập', 'ログインする', '로그인하기']],
  [
    /^累计登录(\d+)天$/,
    ['Days logged in: $1', 'Đăng nhập $1 ngày', '累計$1日ログインする', '누적 로그인 $1일'],
  ],
  [
    /^每日商店购买(\d+)次$/,
    [
      'Buy from the Daily Shop: $1',
      'Mua $1 món ở Cửa hàng ngày',
      'デイリーショップで$1回買う',
      '일일 상점에서 $1회 구매',
    ],
  ],
  [/^(?:累计)?扫荡(\d+)次$/, ['Sweep: $1', 'Càn quét $1 lần', '$1回掃討する', '소탕 $1회']],
  [
    /^(?:累计)?消耗钻石(\d+)$/,
    ['Spend $1 Diamonds', 'Tiêu $1 Kim cương', 'ダイヤを$1個使う', '다이아 $1개 사용'],
  ],
  [/^(?:累计)?消耗金币(\d+)$/, ['Spend $1 Coins', 'Tiêu $1 Xu', 'コインを$1枚使う', '골드 $1 사용']],
  [/^消耗体力(\d+)$/, ['Spend $1 Energy', 'Tiêu $1 Thể lực', 'スタミナを$1使う', '에너지 $1 사용']],
  [/^看视频(\d+)次$/, ['Watch videos: $1', 'Xem $1 video', '動画を$1回見る', '영상 $1회 보기']],
  [/^宝箱开启(\d+)次$/, ['Open chests: $1', 'Mở $1 rương', '宝箱を$1個開ける', '상자 $1개 열기']],
  [/^累计开启宝箱(\d+)次$/, ['Open chests: $1', 'Mở $1 rương', '宝箱を$1個開ける', '상자 $1개 열기']],
  [/^通关主线第(\d+)关$/, ['Clear Chapter $1', 'Qua chương $1', '第$1章をクリアする', '챕터 $1 클리어']],
  [
    /^累计击杀怪物(\d+)只$/,
    ['Defeat $1 monsters', 'Hạ $1 quái', 'モンスターを$1体倒す', '몬스터 $1마리 처치'],
  ],
];

/** Translates a word that a pattern has matched. `language` is the index of the language. Numbers stay the same. */
const translateCapturedWord = (text: string, language: number): string =>
  insertedWordTranslations[text]?.[language] ?? text;

/**
 * Returns the translation of a text that matches one of the `translationPatterns`, or `undefined` if no pattern
 * matches.
 */
export function translateByPattern(text: string): Translation | undefined {
  for (const [source, translation] of translationPatterns) {
    const groups = text.match(source);
    if (!groups?.slice(1).every((word) => word in insertedWordTranslations || !containsChinese(word)))
      continue;
    return changeInAllLanguages(translation, (pattern, language) =>
      pattern.replace(/\$(\d)/g, (_, group) => translateCapturedWord(groups[group], language)),
    );
  }
  return undefined;
}
