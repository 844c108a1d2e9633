import { MVC } from '#game/framework/MVC';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { LOADING_VIEW_FOLDER, UIManager } from '#game/manager/UIManager';
import { RELOAD_DIALOG_PATH } from '#game/manager/ui/offerPageReload';
import { Game } from '#game/module/fight/Game';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { GuideStep } from '#game/vo/GuideStep';
import { RecordVo } from '#game/vo/RecordVo';
import { hasSavedRun } from '../runs/startRun';
import { createSignInViewArgs, hasDailySignInRewards } from '../signIn/signInRewards';
import { SWEEP_RESULT_VIEW_PATH } from './sweep';

const SIGN_IN_VIEW_PATH = 'ui/ModeBackpackHero/M20_Pop_SignIn';
const CONTINUE_RUN_VIEW_PATH = 'ui/ModeBackpackHero/M20_Pop_CoutinueFight';
const SUBSCRIPTION_VIEW_PATH = 'ui/shop/Shop_SubscribeView';
const SUBSCRIPTION_SHOWN_KEY = 'Shop_SubscribeView_MainShow';

/** Queues the views that greet the player when the lobby opens. They are shown one after the other. */
export function queueStartupPopups(): void {
  const { userVo } = Manager.vo;
  if (userVo.guideIndex >= GuideStep.End) {
    if (hasDailySignInRewards(true)) UIManager.OpenInQueue(SIGN_IN_VIEW_PATH, createSignInViewArgs());
    const run = RecordVo.ReadData('MBackpackHero');
    if (run) UIManager.OpenInQueue(CONTINUE_RUN_VIEW_PATH, MVC.openArgs().setParam(run));
  }
  const hasCard =
    Manager.Shop?.hasActiveSubscription('month') || Manager.Shop?.hasActiveSubscription('forever');
  if (
    quorinSdk.hasPay &&
    userVo.loginCount >= 1 &&
    !hasCard &&
    !userVo.dailyData.Shop_Subscribe_DayMainShow
  ) {
    UIManager.OpenInQueue(SUBSCRIPTION_VIEW_PATH);
    userVo.dailyData.Shop_Subscribe_DayMainShow = true;
  }
}

/**
 * Views that display rewards the player has already received. When a fight begins, they are postponed until the player
 * is back in the lobby, even if they aren't in the view queue.
 */
const REWARD_VIEW_PATHS = [SWEEP_RESULT_VIEW_PATH, 'ui/ModeBackpackHero/M20_Pop_GameRewardView'];

/**
 * Views that the player can also open without the queue. On a slow network, they may open while a fight is loading. They
 * don't pause the fight, so they are postponed as well.
 */
const UNQUEUED_VIEW_PATHS = [
  SIGN_IN_VIEW_PATH,
  CONTINUE_RUN_VIEW_PATH,
  'ui/setting/ExchangeCodeView',
  'ui/setting/RecommendCodeView',
  'ui/platform/PlatformTTSidebarRewardView',
  'ui/platform/PlatformBLSidebarRewardView',
];

/**
 * Dialogs that open again after a fight if they were still loading when the fight began. A dialog that is already open
 * pauses the fight instead.
 */
const DIALOG_VIEW_PATHS = [RELOAD_DIALOG_PATH, 'ui/common/alert/CommonAlert'];

/** Views that were closed because a fight began. */
const postponedViews: { type: string; args?: MVC.OpenArgs; sort?: number }[] = [];

/**
 * Called when a fight begins. Closes the queued views and some others until the player returns to the lobby, because
 * they would cover the fight.
 */
export function postponePopups(): void {
  const { queue, views } = UIManager;
  // Remove the first view if the player has already closed it and only its closing animation is still running.
  // Otherwise, it would open again after the fight.
  if (queue[0] && UIManager.getView(queue[0].type)?.callClose) queue.shift();
  const queued = queue.splice(0);
  // A view that was already open when it was queued has no arguments in its queue entry. Copy the arguments from the
  // open view, because it has to open again later.
  for (const entry of queued) entry.args ??= views.get(entry.type)?.args;
  for (const { type } of queued) if (UIManager.isOpenOrLoading(type)) UIManager.Close(type);
  postponedViews.push(...queued);
  for (const [type, { view, args }] of [...views]) {
    const isPostponed =
      REWARD_VIEW_PATHS.includes(type) || (view ? UNQUEUED_VIEW_PATHS : DIALOG_VIEW_PATHS).includes(type);
    // Cancel other views that are still loading, because the player can open them again. Keep the loading indicators
    // open, because they already belong to the fight.
    const isCancelled = !view && !args.shouldRetryUntilLoaded && !type.startsWith(LOADING_VIEW_FOLDER);
    if (isPostponed && !view?.callClose) postponedViews.push({ type, args });
    if (isPostponed || isCancelled) UIManager.Close(type);
  }
}

export function showPostponedPopups(): void {
  // Don't open pop-ups between two fights, when the lobby is briefly active behind the loading screen.
  if (Game.getCutMode() !== Game.Mode.NONE) return;
  for (const { type, args, sort } of postponedViews.splice(0)) {
    // Don't offer to continue the stored run if the player has finished it since the offer was postponed.
    if (type !== CONTINUE_RUN_VIEW_PATH || hasSavedRun()) UIManager.OpenInQueue(type, args, sort);
  }
}

/** Offers the subscription cards when a new player leaves the shop for the first time. */
export function offerSubscriptionOnce(): void {
  const { userVo, knapsackVo } = Manager.vo;
  if (!quorinSdk.hasPay || userVo.loginCount > 0 || knapsackVo.has(SUBSCRIPTION_SHOWN_KEY)) return;
  UIManager.OpenInQueue(SUBSCRIPTION_VIEW_PATH);
  knapsackVo.addGoods(SUBSCRIPTION_SHOWN_KEY, 1, GameSeting.GoodsType.System);
}
