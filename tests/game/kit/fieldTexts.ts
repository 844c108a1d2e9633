/*
 * Collects the texts that table rows and formatted templates can put into the nodes of each view.
 * An entry leads from a view's path to the end of a node's path and then to a function that
 * returns the texts. The functions query Cfg only when they are called, so this module can be
 * imported before the tables are loaded. Small row getters at the top feed many entries, which
 * means that a changed filter affects several views at once. Texts of tips are instead read from
 * the source files under src/game, relative to the working directory.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Cfg } from '#game/config/Cfg';
import { GAME_MODES } from '#game/config/modes';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { GameSeting } from '#game/GameSeting';
import { formatStr } from '#game/language/formatStr';
import { getUnlockConditionText } from '#game/module/lobby/equipment/getUnlockConditionText';
import { guideTranslations } from '../../../assets/tables/language/guide';

/**
 * Texts that the nodes of a view can display, by the end of the node's path. Only texts from tables and texts that code
 * composes are listed here, because `textsSetByCode.ts` finds all other texts in the code.
 */
type TextsByNodePath = Record<string, () => readonly (string | undefined)[]>;

/**
 * Rows whose isShow isn't 1 are left out, so their names and unlock conditions aren't tested. The
 * equipment cards, the unlock texts and the purchase confirmation all depend on this filter.
 */
const getEquipmentRows = () => Cfg.RoleUnlock.filter({ type: RoleType.Equipment, isShow: 1 });
/**
 * Equipment with a Count of 0 has no condition to display and is skipped. The sentence comes from
 * the game's own function, so a new wording there needs no edit here, unlike the templates that
 * are written out below.
 */
const getUnlockTexts = () =>
  getEquipmentRows()
    .filter(({ Count }) => Count > 0)
    .map((row) => getUnlockConditionText(row));
/**
 * There is no isShow filter here, so the names of heroes count whether or not the table shows
 * them.
 */
const getHeroRows = () => Cfg.RoleUnlock.filter({ type: RoleType.Hero });
/** Returns the rows of the equipment that has several variants at merge level 4, so that the player has to choose one. */
const getVariantRows = () =>
  Cfg.EquipMergeLv.filter({ lv: 4 }).filter(
    ({ equipId }) => Cfg.EquipMergeLv.filter({ equipId, lv: 4 }).length > 1,
  );
/**
 * Drops rows whose name is missing or empty, but keeps all merge levels, not just level 4. A
 * remaining row can still lack a description, which then appears as undefined in the list.
 */
const getNamedItemRows = () => Cfg.EquipMergeLv.getArray().filter(({ name }) => name);
/**
 * The table isn't split by kind of offer. Daily, coupon and coin offers therefore all receive
 * every title, including those of items that are sold elsewhere, so the lists are rather too long
 * than too short.
 */
const getShopItemRows = () => Cfg.BagShopItem.getArray();
/** Returns all boosts whose description the player can read, on a card or in the list of active boosts. */
export const getVisibleBuffRows = () =>
  Cfg.Buff.getArray().filter(({ icon, ishideUI, desc }) => icon && !ishideUI && desc);
/**
 * Only attributes with an icon count. Several entries use this function directly as their value,
 * so it has to work without arguments.
 */
const getAttributeNames = () =>
  Cfg.Gameatr.getArray()
    .filter(({ icon }) => icon)
    .map(({ name }) => name);
/**
 * The three difficulty types are written out here, so the name of a fourth one would only be
 * covered after its number is added.
 */
const getDifficulties = () => [1, 2, 3].map((type) => GameSeting.getDiffDef(type));
/**
 * The colour has to come first, because the first placeholder is inside the colour tag and the
 * second is the visible name. In the opposite order the name would end up in the tag and the
 * colour code on the screen.
 */
const getDifficultyTexts = () =>
  getDifficulties().map(({ colorStr, name }) =>
    formatStr('<outline color=black width=3>当前难度:<color=%s>%s</c>', colorStr, name),
  );
/**
 * Four views of the settings display these names. Three of them mix the levels with the names of
 * the game modes, whereas MoreGamesView lists the levels alone in its rungs.
 */
const getMiniGameLevels = () => Cfg.MiniGameLv.getArray();
/**
 * A key of GAME_MODES may have no mode, in which case the optional access yields undefined instead
 * of throwing. The result type of the entries permits undefined for this reason.
 */
const getModeNames = () => Object.values(GAME_MODES).map((mode) => mode?.name);
/**
 * Asks only for an optional roleName, so it accepts rows of equipment, heroes and gems alike. Rows
 * without a name stay in the list as undefined.
 */
const getRoleNames = (rows: readonly { roleName?: string }[]) => rows.map(({ roleName }) => roleName);
/**
 * Works for rows of any table with an optional desc, such as boosts, currencies and tasks. It
 * doesn't remove missing descriptions, so a caller that wants none of them has to filter the rows
 * first, as the shop offers do.
 */
const getDescriptions = (rows: readonly { desc?: string }[]) => rows.map(({ desc }) => desc);

/**
 * Returns the texts of all tips (short messages that float up the screen), which are found in the game's source code.
 */
const findTipTextsInCode = () =>
  readdirSync('src/game', { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts'))
    .map((file) => readFileSync(join('src/game', file), 'utf8'))
    .flatMap((code) => [...code.matchAll(/show\w*Tips\w*\(\s*(?:formatStr\()?'([^']+)'/g)])
    .map(([, text]) => text);

/**
 * Spread into the entry of the equipment popup before that view's own keys. In an object literal
 * the later key wins, so an entry of the view with the same path would replace this one.
 */
const equipmentCardTexts: TextsByNodePath = {
  'card/equipName': () => getRoleNames(getEquipmentRows()),
};
/**
 * The shop's offers have the same inner nodes under different parents. For 'dailyOffer' the first
 * key becomes 'dailyOffer/goodname'. The prefixes must differ, because the results are spread into
 * one object, where equal keys would overwrite each other.
 */
const createOfferTextsByNodePath = (nodeName: string): TextsByNodePath => ({
  [`${nodeName}/goodname`]: () => getShopItemRows().map(({ title }) => title),
  // The double negation drops undefined and the empty string alike, so only items that have a
  // description provide a text.
  [`${nodeName}/gooddesc`]: () => getDescriptions(getShopItemRows().filter(({ desc }) => !!desc)),
  // The price label has three forms: free with a number of remaining uses, free without one, and
  // already bought. The count of 10 makes the first form two digits wide, as in 免费(10).
  [`${nodeName}/contentClick/node/goodcost`]: () => [formatStr('免费(%d)', 10), '免费', '已购买'],
  // The number before 折 is the tenths of the price that remain to be paid, so 5折 means half price
  // and 9折 a tenth off. The values are fixed here and don't come from the shop table, so another
  // discount needs its own text.
  [`${nodeName}/discountnode/discount`]: () => ['5折', '7折', '9折'],
});
/**
 * Shared by the two boost views of ModeChains. The leading slash starts the first key at a node's
 * name, so that a match by the end of the path can't hit a node whose name merely ends in
 * labelArr0. The second node shows either the remaining free choices or a count with its limit,
 * such as 10/10.
 */
const boostChoiceTexts: TextsByNodePath = {
  '/labelArr0': () => ['请选择武器', '选择强化属性'],
  'nodeArr0/richTextArr0': () => [
    formatStr('剩余免费<color=#00ff00>%d</c>次', 10),
    formatStr('剩余次数<color=#00ff00>%d/%d</c>', 10, 10),
  ],
};
/**
 * Used by the ten modes listed at the end of the map, whose result views have the same title node.
 * There 'ModeTideDefend/M34' becomes 'ui/ModeTideDefend/M34_Pop_GameEnd'. A new mode with this
 * kind of view only needs its prefix in that list, while ModeChains has an entry of its own
 * because its nodes differ.
 */
const resultViewTexts: TextsByNodePath = {
  'bg/node/title': () => ['挑战失败', '游戏失败'],
};
/**
 * The pet and the hero trial share these texts, so the pet view is also tested with the names of
 * heroes. The boosts are limited to those with an icon and a description that aren't hidden.
 */
const trialViewTexts: TextsByNodePath = {
  'node/labelArr0': () => getRoleNames(getHeroRows()),
  'nodeArr0/name': () => getVisibleBuffRows().map(({ name }) => name),
  'nodeArr0/desc': () => getDescriptions(getVisibleBuffRows()),
};
/**
 * The button of the three sidebar views has one label before the reward is claimed and another
 * afterwards. TT_ShareGiftView has a node with the same path, but displays a count on it and
 * therefore has a separate entry.
 */
const giftPackTexts: TextsByNodePath = { 'btn_get/getText': () => ['领取奖励', '已领取'] };

/**
 * Texts that each view displays while the game runs, by the view's path. They contain the largest possible numbers, so
 * that the tests also find long texts that don't fit.
 */
export const possibleTextsByView: Record<string, TextsByNodePath> = {
  'ui/buff/BuffView': { 'node/text': () => getDescriptions(getVisibleBuffRows()) },
  'ui/ModeChains/M33_FightBuffView': boostChoiceTexts,
  'ui/ModeChains/M33_FightBuff2C1View': boostChoiceTexts,
  'ui/ModeChains/M33_FightUIView': {
    'title/level': () => [formatStr('第%d章', 36), ...Cfg.activity.getArray().map(({ actName }) => actName)],
    'title/diff': () =>
      getDifficulties().map(({ colorStr, name }) =>
        formatStr('<outline color=black width=3>难度:<color=%s>%s</c>', colorStr, name),
      ),
  },
  'ui/ModeChains/M33_Pop_DiffSelectGeneral': { 'lock/node': () => [formatStr('通关主线第%d章解锁', 36)] },
  'ui/ModeChains/M33_Pop_GameEnd': {
    'imgArr0/labelArr0': () => ['恭喜过关', '挑战失败'],
    'btn_Share/Label': () => ['炫耀一下', '求助好友'],
  },
  'ui/ModeChains/M33_RoleSelect': {
    'BuffCardBar/lock/Label': () => [formatStr('通关主线第%d关后可以继续', 36)],
  },
  'ui/ModeBackpackHero/M20_ChallengeCoinView': {
    'node/labelArr0': () => [formatStr('剩余时间:%s', '23:59:59')],
    'node/labelArr1': () => [formatStr('今日剩余挑战次数:%d', 10)],
  },
  'ui/ModeBackpackHero/M20_ChallengeView': {
    'node/labelArr2': () => [formatStr('今日累计：%d', 1900)],
    'node/labelArr0': () => [formatStr('剩余时间:%s', '23:59:59')],
    'node/labelArr1': () => [formatStr('今日剩余挑战次数:%d', 10)],
  },
  'ui/ModeBackpackHero/M20_Challenge_Buff': {
    'node/labelArr0': () => [formatStr('积分加成：x%d', 1.75)],
    'slot0/btn/label': () => ['保留', '取消'],
  },
  'ui/ModeBackpackHero/M20_Equip_MergeInfo': {
    'node/labelArr0': () => ['装备合成等级4级时可以选择', '可镶嵌在装备上，提升装备合成等级可继承'],
    'variants/view/content/card/name': () => Cfg.EquipMergeLv.filter({ lv: 4 }).map(({ name }) => name),
    'variants/view/content/card/title': () =>
      getEquipmentRows().map(({ roleName }) => formatStr('%s %d级起', roleName, 15)),
    'variants/view/content/card/desc': () => getDescriptions(getNamedItemRows()),
    'gems/view/content/card/name': () => getRoleNames(Cfg.RoleUnlock.filter({ type: RoleType.Gem })),
    'gems/view/content/card/desc': () => getDescriptions(Cfg.RoleUnlock.filter({ type: RoleType.Gem })),
  },
  'ui/ModeBackpackHero/M20_FightUIView': {
    'title/roundlab': () => [formatStr('第%s/%d波', 20, 20), '最终波'],
    'title/passLab': () => [
      formatStr('第%s关', 36),
      ...Cfg.activity.getArray().map(({ packTitle }) => packTitle),
    ],
  },
  'ui/ModeBackpackHero/M20_Fight_Equip5View': {
    'card/name': () => Cfg.EquipMergeLv.filter({ lv: 4 }).map(({ name }) => name),
    'card/desc': () =>
      getVariantRows().map(({ equipId, desc }) => {
        // Each variant is expected to have a row in RoleUnlock under its equipId. The exclamation
        // mark only satisfies the compiler: if the row were missing, a variant without a
        // description of its own would throw in the next statement.
        const equipment = Cfg.RoleUnlock.get(equipId)!;
        // The variant's own description comes first, then the shorter chain of the equipment:
        // packDesc before desc. Only null and undefined move on to the next one, so an empty
        // string is returned as it is.
        return desc ?? equipment.packDesc ?? equipment.desc;
      }),
    'layout/unlocktips': () => [formatStr('<b><color=#FFDD42>%d</color>次后永久解锁</b>', 3)],
  },
  'ui/ModeBackpackHero/M20_Fight_PackView': {
    'videoResetBtn/Label': () => [formatStr('必出2%s装备%s', '或3级', '和格子')],
  },
  'ui/ModeBackpackHero/M20_Pop_AdReward': {
    'info/reward/num': () => getDescriptions(Cfg.adReward.getArray()),
  },
  'ui/ModeBackpackHero/M20_Pop_EquipInfo': {
    ...equipmentCardTexts,
    'attribute/name': getAttributeNames,
    'buff/name': () => getVisibleBuffRows().map(({ name }) => name),
    'buff/desc': () => getDescriptions(getVisibleBuffRows()),
    'buff/lock/Label': () => [formatStr('%d级解锁', 20)],
    'node/lockTips': getUnlockTexts,
    'node/title': () => getRoleNames(getEquipmentRows()),
  },
  'ui/ModeBackpackHero/M20_Pop_EquipMergeInfo': {
    'node/itemName': () => getNamedItemRows().map(({ name }) => name),
    'line/atrname': getAttributeNames,
  },
  'ui/ModeBackpackHero/M20_Pop_GameFail': { 'node/labelArr0': () => [formatStr('最高进度：第%d波', 20)] },
  'ui/ModeBackpackHero/M20_Pop_GemInfo': {
    'content/desc': () => getDescriptions(getNamedItemRows()),
    'node/Label_title': () => getNamedItemRows().map(({ name }) => name),
  },
  'ui/ModeBackpackHero/M20_Pop_GetBox': { 'node/boxName': () => getShopItemRows().map(({ title }) => title) },
  'ui/ModeBackpackHero/M20_Pop_GetEnergy': {
    'node/coincount': () => [formatStr('今日剩余%d次', 10)],
    'node/adcount': () => [formatStr('今日剩余%d次', 10)],
  },
  'ui/ModeBackpackHero/M20_Pop_GetGrid': {
    'node/labelArr0': () => ['额外背包格子', '获得3级装备', '获得宝石'],
    'content/Label_tips': () => [
      '<outline color=black width=2>观看视频，获得额外的背包格子!</outline>',
      ...getNamedItemRows().map(({ name }) =>
        formatStr('<outline color=black width=2>观看视频，获得%s!</outline>', name),
      ),
    ],
  },
  'ui/ModeBackpackHero/M20_Pop_Insufficient_Props_Tips': {
    'node/title': () => ['金币不足', '钻石不足', '碎片不足'],
    'shop/shopText': () => ['商城获取金币', '商城获取钻石', '商城开箱子'],
    'node/itemName': () => Cfg.CurrencyConfig.getArray().map(({ name }) => name),
    'node/desc': () => getDescriptions(Cfg.CurrencyConfig.getArray()),
  },
  'ui/ModeBackpackHero/M20_Pop_NewEquipUnlock': { 'bg/equipName': () => getRoleNames(getEquipmentRows()) },
  'ui/ModeBackpackHero/M20_Pop_RoleHelp': {
    'slots0/text': () => ['请选择支援角色', formatStr('背包战斗：通关章节%d后解锁槽位', 12)],
    'attribute/name': getAttributeNames,
    'talent/desc': () => getDescriptions(getVisibleBuffRows()),
  },
  'ui/ModeBackpackHero/M20_Pop_RoleInfo': {
    'attribute/name': getAttributeNames,
    'talent/desc': () => Cfg.RoleLv.getArray().map(({ name }) => name),
    'talent/level': () => [formatStr('等级%d', 20)],
    'node/title': () => getRoleNames(getHeroRows()),
  },
  'ui/ModeBackpackHero/M20_Pop_ShopBoxInfo': {
    'node/title': () => [formatStr('宝箱升级 LV.%d -> LV.%d', 10, 11)],
  },
  'ui/ModeBackpackHero/M20_Pop_ShopBuyConfirm': {
    'node/desc': () => [
      ...getDescriptions(getEquipmentRows()),
      ...getDescriptions(Cfg.CurrencyConfig.getArray()),
    ],
    'node/title': () => getShopItemRows().map(({ title }) => title),
  },
  'ui/ModeBackpackHero/M20_Pop_SignIn': { 'img_day_db/txt_day': () => [formatStr('第%d天', 7)] },
  'ui/ModeBackpackHero/M20_PrePare_Activity': {
    'item/name': () => Cfg.activity.getArray().map(({ actName }) => actName),
    'item/num': () => [formatStr('今日剩余挑战次数:%d', 10)],
    'item/time': () => [formatStr('剩余时间:%s', '23:59:59')],
    'mask/lockMsg': () => [formatStr('通关第%d章解锁', 36)],
    'packLock/lockMsg': () => [formatStr('背包战斗：通关第%d章解锁', 12)],
  },
  'ui/ModeBackpackHero/M20_PrePare_Equip': {
    'fittedCard/equipName': () => getRoleNames(getEquipmentRows()),
    'lockedCard/lockinfo': getUnlockTexts,
  },
  'ui/ModeBackpackHero/M20_PrePare_Fight': {
    'node/cardTitle': () => [formatStr('第%d章', 36)],
    'nodeItem/unlockinfo': () => [
      ...getDifficulties().map(({ name }) => formatStr('通关%s关卡后解锁', name)),
    ],
    'DiffSelect/diffText': getDifficultyTexts,
    'box/wave': () => ['可领取'],
    'btnSweeping/count': () => [formatStr('今日剩余%d次', 3)],
  },
  'ui/ModeBackpackHero/M20_PrePare_Role': {
    'node/heroName': () => getRoleNames(getHeroRows()),
    'unlockedHero/equipName': () => getRoleNames(getHeroRows()),
  },
  'ui/ModeBackpackHero/M20_PrePare_Shop': {
    ...createOfferTextsByNodePath('dailyOffer'),
    ...createOfferTextsByNodePath('couponOffer'),
    ...createOfferTextsByNodePath('coinOffer'),
    'box/goodname': () => getShopItemRows().map(({ title }) => title),
    'btnad/node/videosLeft': () => [formatStr('免费(%d)', 10)],
  },
  'ui/common/Item_Reward2C1View': {
    'cell/name': () => Cfg.CurrencyConfig.getArray().map(({ name }) => name),
    'cell/desc': () => getDescriptions(Cfg.CurrencyConfig.getArray()),
  },
  'ui/common/alert/CommonGuide': {
    'box/desc': () => [
      ...Object.keys(guideTranslations),
      ...Cfg.Guide.getArray().flatMap(({ desc }) => desc),
      ...getDescriptions(Cfg.BagGuide.getArray()),
    ],
  },
  'ui/common/alert/gametip': { 'bg/tipsText': findTipTextsInCode },
  'ui/common/alert/tip': { 'bg/tipsText': findTipTextsInCode },
  'ui/fight/FightPetTryView': trialViewTexts,
  'ui/fight/FightRoleTryView': trialViewTexts,
  'ui/fight/GameTitleToast_1': { '/node': () => [formatStr('第%s波', 20)] },
  'ui/fight/DamagePanel': {
    'item/name': () => Cfg.BagSkill.getArray().map(({ name }) => name),
  },
  'ui/loading/LoadingMapView': {
    'sign/desc': () => [
      formatStr('当前第%d关', 36),
      ...Cfg.activity.getArray().flatMap(({ actName, packTitle }) => [actName, packTitle]),
    ],
  },
  'ui/platform/PlatformTTSidebarRewardView': giftPackTexts,
  'ui/platform/PlatformBLSidebarRewardView': giftPackTexts,
  'ui/platform/PlatformKSSidebarRewardView': giftPackTexts,
  'ui/platform/TT_ShareGiftView': { 'btn_get/getText': () => [formatStr('分享领奖(%d)', 3)] },
  'ui/setting/MoreGamesItem': {
    '/title': () => [...getModeNames(), ...getMiniGameLevels().map(({ name }) => name)],
    // This key has neither a slash nor a parent, so it fits lockTips at any depth, even directly
    // below the root of the view. The neighbouring MoreGamesMiniItem names the parent as well.
    // With 36 the text becomes 通关第36章解锁.
    lockTips: () => [formatStr('通关第%d章解锁', 36)],
  },
  'ui/setting/MiniGameView': {
    'entry/name': () => [...getModeNames(), ...getMiniGameLevels().map(({ name }) => name)],
    'mask/lockMsg': () => [formatStr('通关第%d章解锁', 36)],
  },
  'ui/setting/MoreGamesMiniItem': {
    '/title': () => [...getModeNames(), ...getMiniGameLevels().map(({ name }) => name)],
    'lock/lockTips': () => [formatStr('通关第%d章解锁', 36)],
  },
  'ui/setting/MoreGamesView': {
    'DiffSelect/diffText': getDifficultyTexts,
    'rung/title': () => getMiniGameLevels().map(({ name }) => name),
    'player/lockTips': () => [formatStr('通关第%d章解锁', 36)],
  },
  'ui/setting/SettingView': { 'btnhome/label': () => ['兑换码', '退出'] },
  'ui/shop/Shop_SubscribeView': {
    'node/states0': () => ['已激活', '未激活'],
    'buttons0/prices0': () => ['领取'],
  },
  'ui/task/TaskView': {
    'task/desc': () => getDescriptions(Cfg.Task.getArray()),
    'periodPart/refreshTime': () => [formatStr('刷新时间：%s', '23:59:59')],
  },
  ...Object.fromEntries(
    [
      'ModeAllOutAttack/M36',
      'ModeBulletsRebound/M32',
      'ModeDragonWar/M37',
      'ModeGuardingMid/M38',
      'ModeJumpBall/M39',
      'ModeManGuards/M35',
      'ModeMaterial/M50',
      'ModePickUpBullets/M31',
      'ModeTKnife/M30',
      'ModeTideDefend/M34',
    ].map((mode) => [`ui/${mode}_Pop_GameEnd`, resultViewTexts]),
  ),
};
