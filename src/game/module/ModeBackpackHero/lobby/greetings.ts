import { MVC } from '#game/framework/MVC';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { SIGNS, UIManager } from '#game/manager/UIManager';
import { QUESTION } from '#game/manager/ui/offerNewPage';
import { Game } from '#game/module/fight/Game';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { GuideStep } from '#game/vo/GuideStep';
import { RecordVo } from '#game/vo/RecordVo';
import { hasStoredRun } from '../runs/startRun';
import { isSignOpen, signInArgs } from '../signIn/days';
import { SWEEP_RESULT } from './sweep';

const SIGN_IN = 'ui/ModeBackpackHero/M20_Pop_SignIn';
const RUN = 'ui/ModeBackpackHero/M20_Pop_CoutinueFight';
const CARDS = 'ui/shop/Shop_SubscribeView';
const CARDS_SHOWN = 'Shop_SubscribeView_MainShow';

/** Queues what a player is met with when the lobby opens: one after the other. */
export function greet(): void {
  const { userVo } = Manager.vo;
  if (userVo.guideIndex >= GuideStep.End) {
    if (isSignOpen(true)) UIManager.OpenInQueue(SIGN_IN, signInArgs());
    const run = RecordVo.ReadData('MBackpackHero');
    if (run) UIManager.OpenInQueue(RUN, MVC.openArgs().setParam(run));
  }
  const hasCard = Manager.Shop?.ownsCard('month') || Manager.Shop?.ownsCard('forever');
  if (
    quorinSdk.hasPay &&
    userVo.loginCount >= 1 &&
    !hasCard &&
    !userVo.dailyData.Shop_Subscribe_DayMainShow
  ) {
    UIManager.OpenInQueue(CARDS);
    userVo.dailyData.Shop_Subscribe_DayMainShow = true;
  }
}

/** They tell of what the player has already, and tell it again when he is back. */
const TOLD = [SWEEP_RESULT, 'ui/ModeBackpackHero/M20_Pop_GameRewardView'];
/** So do these once they have come. Until then they stand in the queue, or he has opened them himself. */
const GREETINGS = [SIGN_IN, RUN, CARDS];
/** So do these until they have come: from then on the fight stands still for the answer. */
const ASKING = [QUESTION, 'ui/common/alert/CommonAlert'];

/** What has made way for a fight. */
const late: { type: string; args?: MVC.OpenArgs; sort?: number }[] = [];

/** A fight begins, and would run beneath all this: it waits until the player is back. */
export function putOffGreetings(): void {
  const { queue, views } = UIManager;
  const coming = queue.filter(({ type }) => !UIManager.getView(type));
  for (const entry of coming) {
    // Of one that was opened before others waited for it, only the view knows them.
    entry.args ??= views.get(entry.type)?.args;
    queue.delete(entry);
  }
  for (const { type } of coming) UIManager.callOff(type);
  late.push(...coming);
  for (const [type, { view, args }] of [...views]) {
    const isTold = TOLD.includes(type) || (view ? GREETINGS : ASKING).includes(type);
    // What the player has opened himself he can open again. The signs are the fight's by now.
    const isLeft = !view && !args.mustCome && !type.startsWith(SIGNS);
    if (isTold && view?.isShowed !== false) late.push({ type, args });
    if (isTold || isLeft) UIManager.Close(type);
  }
}

export function greetLate(): void {
  // Between two fights the lobby stands behind the curtain.
  if (Game.getCutMode() !== Game.Mode.NONE) return;
  for (const { type, args, sort } of late.splice(0)) {
    // It may have been played to its end meanwhile.
    if (type !== RUN || hasStoredRun()) UIManager.OpenInQueue(type, args, sort);
  }
}

/** In his first run, a player who comes from the shop is told of the cards, once for ever. */
export function offerCardsOnce(): void {
  const { userVo, knapsackVo } = Manager.vo;
  if (!quorinSdk.hasPay || userVo.loginCount > 0 || knapsackVo.has(CARDS_SHOWN)) return;
  UIManager.OpenInQueue(CARDS);
  knapsackVo.addGoods(CARDS_SHOWN, 1, GameSeting.GoodsType.System);
}
