import { Layout, type Node } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { PayId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { RBadge } from '#game/module/badge/RBadge';
import { getShortcutState } from '#game/sdk/kuaishouShortcuts';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { ModeBackpackHeroModel } from './ModeBackpackHeroModel';
import { hasDailySignInRewards } from './signIn/signInRewards';

const SUBSCRIPTION_IDS = [PayId.MonthCard, PayId.PermanentCard];

/** Whether the player can claim the reward for adding the game to the platform's list of frequently used apps. */
const canClaimFrequentAppsReward = (): boolean =>
  !!getShortcutState()._isaddtocommonuse && !Manager.vo.userVo.ksCommonReward;
/** Whether the player can claim the daily reward for the desktop shortcut. */
const canClaimDesktopShortcutReward = (): boolean =>
  !!getShortcutState()._isaddtodestop && Manager.vo.userVo.dailyData.ksReward;

/** Visibility rules for buttons and badges, keyed by node path. Nodes without a rule are always visible. */
const BUTTON_VISIBILITY_RULES: Record<string, () => boolean> = {
  'LeftBox/btn_cbl_tt': () =>
    (quorinSdk.isByteDance || quorinSdk.isBLMicro) && !!Notifier.call(CallID.Platform_CanNavigateTo),
  'LeftBox/btn_desk_tt': () =>
    quorinSdk.isByteDance &&
    !Manager.vo.knapsackVo.has('TTDestopReward') &&
    !!Notifier.call(CallID.Platform_CanAddDestop),
  'LeftBox/btn_ksset': () =>
    quorinSdk.isKwai &&
    (!!getShortcutState()._canAddtoCommon ||
      !!getShortcutState()._canAddtodesk ||
      canClaimFrequentAppsReward() ||
      (canClaimDesktopShortcutReward() && !!Notifier.call(CallID.Ks_IsFromDestop))),
  'LeftBox/btn_ksset/redpoint': () => canClaimDesktopShortcutReward() || canClaimFrequentAppsReward(),
  'LeftBox/brNewUserGift': () => quorinSdk.hasPay && !Manager.Shop?.checkOrder(PayId.NewUserPack),
  'LeftBox/brnSubscribeView': () => quorinSdk.hasPay,
  'LeftBox/brnSubscribeView/ggtipicon': () =>
    SUBSCRIPTION_IDS.some((id) => Manager.Shop?.checkSubscribeCanGet(Cfg.PayShop.get(id)!)),
  'LeftBox/btn_signIn': () => hasDailySignInRewards(),
  'LeftBox/btn_shareGift': () => quorinSdk.isByteDance && quorinSdk.canShare,
  'LeftBox/btn_liveCode': () => quorinSdk.isByteDance,
  'LeftBox/btn_share': () => quorinSdk.canShare,
  'RightBox/btnRecommend': () => quorinSdk.isByteDance && !!Notifier.call(CallID.Platform_RecommendKey),
  // Without a listener, the tasks are switched off.
  'RightBox/btn_task': () =>
    Notifier.isExist(ListenID.Task_OpenMainView) && Manager.leveMgr.vo.curPassLv >= Manager.vo.switchVo.task,
  'RightBox/btn_videogame': () => ModeBackpackHeroModel.instance.adGameSS !== '',
};

/** Height available for the buttons on the right, in px. If there are too many buttons, they move closer together. */
const RIGHT_BUTTON_COLUMN_HEIGHT = 730;

/** Number of buttons that fit into one column on the left. */
const BUTTONS_PER_COLUMN = 4;
/** Placement of the chapter card next to a single column of buttons. */
const LEVEL_CARD_TRANSFORM = { scale: 1, x: 0, y: 0 };
/** Placement of the chapter card next to two columns of buttons. */
const SHRUNK_LEVEL_CARD_TRANSFORM = { scale: 0.8, x: 52, y: 56 };

export function updateSideButtons(page: Node): void {
  for (const [path, isVisible] of Object.entries(BUTTON_VISIBILITY_RULES))
    page.getChildByPath(path)?.setActive(isVisible());
  const leftButtons = page.getChildByName('LeftBox')!.children.filter(({ active }) => active);
  page
    .getChildByName('card')!
    .setAttribute(
      leftButtons.length > BUTTONS_PER_COLUMN ? SHRUNK_LEVEL_CARD_TRANSFORM : LEVEL_CARD_TRANSFORM,
    );
  const rightBox = page.getChildByName('RightBox')!;
  const { length } = rightBox.children.filter(({ active }) => active);
  const neededHeight = rightBox.children[0].height * length;
  rightBox.getComponent(Layout)!.spacingY = Math.min(
    0,
    (RIGHT_BUTTON_COLUMN_HEIGHT - neededHeight) / (length - 1),
  );
  const { knapsackVo, userVo } = Manager.vo;
  const { ttNavReward, blNavReward, blDeskReward } = userVo.dailyData;
  const setRedPoints = (nav: boolean, desk: boolean): void => {
    Notifier.send(ListenID.Badge_Set, RBadge.Key.Fight_NavReward, nav);
    Notifier.send(ListenID.Badge_Set, RBadge.Key.Fight_DeskReward, desk);
  };
  if (quorinSdk.isByteDance) setRedPoints(!ttNavReward, !knapsackVo.has('TTDestopReward'));
  if (quorinSdk.isBLMicro) setRedPoints(!blNavReward, !blDeskReward);
}
