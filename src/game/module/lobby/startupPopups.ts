import { pauseFight } from '#game/framework/fightPause';
import { MVC } from '#game/framework/MVC';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { LOADING_VIEW_FOLDER, UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { GuideStep } from '#game/vo/GuideStep';
import { getLobbyPagePath } from './LobbyPage';
import { ModeBackpackHeroModel } from './ModeBackpackHeroModel';
import { CONTINUE_RUN_VIEW_PATH, hasSavedRun, readSavedRun } from './runs/startRun';
import { createSignInViewArgs, hasDailySignInRewards } from './signIn/signInRewards';
import { SWEEP_RESULT_VIEW_PATH } from './sweep';

const SIGN_IN_VIEW_PATH = 'ui/ModeBackpackHero/M20_Pop_SignIn';
const SUBSCRIPTION_VIEW_PATH = 'ui/shop/Shop_SubscribeView';
const SUBSCRIPTION_SHOWN_KEY = 'Shop_SubscribeView_MainShow';

/** Queues the views that greet the player when the lobby opens. They are shown one after the other. */
export function queueStartupPopups(): void {
  const { userVo } = Manager.vo;
  if (userVo.guideIndex >= GuideStep.End) {
    if (hasDailySignInRewards(true)) UIManager.OpenInQueue(SIGN_IN_VIEW_PATH, createSignInViewArgs());
    // The player may have closed the game after passing the required chapter, but before the page was unlocked.
    ModeBackpackHeroModel.instance.recordVo.checkHeroPageUnlock();
    const run = readSavedRun();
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
 * Views that inform the player about something. When a fight begins, they are postponed even if they are open without
 * being in the queue.
 */
const MESSAGE_VIEW_PATHS = [
  SWEEP_RESULT_VIEW_PATH,
  'ui/ModeBackpackHero/M20_Pop_GameRewardView',
  SIGN_IN_VIEW_PATH,
  CONTINUE_RUN_VIEW_PATH,
];

/** The paths of the lobby, the beginner guide and the loading indicators begin with these. All others are pop-ups. */
const PERMANENT_VIEW_PATH_PREFIXES = [
  'ui/bottombar/',
  getLobbyPagePath(''),
  'ui/common/alert/CommonGuide',
  LOADING_VIEW_FOLDER,
];

/** Views that were closed because a fight began. */
const postponedViews: { type: string; args?: MVC.OpenArgs; sort?: number }[] = [];

/**
 * Called when a fight begins, so that no pop-up of the lobby covers the fight while it is running. Queued views and
 * other messages are closed until the player returns to the lobby. All other open pop-ups pause the fight until the
 * player closes them, and those that are still loading are cancelled.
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
    if (view?.callClose || PERMANENT_VIEW_PATH_PREFIXES.some((prefix) => type.startsWith(prefix))) continue;
    // If loading is retried until it succeeds, the player has to see the view.
    const isMessage = view ? MESSAGE_VIEW_PATHS.includes(type) : args.shouldRetryUntilLoaded;
    if (isMessage) postponedViews.push({ type, args });
    if (isMessage || !view) UIManager.Close(type);
    else pauseFight(view);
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
