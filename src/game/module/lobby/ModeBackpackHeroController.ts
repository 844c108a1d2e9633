import { RoleId, TaskId } from '#game/config/ids';
import type { PayShopRow } from '#game/config/PayShopCfg';
import { findSubscriptionCard } from '#game/config/subscriptionCards';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { preloadFightBehindLoadingScreen } from '#game/module/fight/ModeController';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { BASE_ENERGY_LIMIT, updateShopAndEnergyCountdowns } from './energy/countdowns';
import { getLobbyPagePath } from './LobbyPage';
import { ModeBackpackHeroModel } from './ModeBackpackHeroModel';
import { requestAdImageUrl } from './requestAdImageUrl';
import { getLoadingScreenContentForRun } from './runs/getLoadingScreenContentForRun';

const VIEW_FOLDER = 'ui/ModeBackpackHero/';
/**
 * Views of a backpack fight, in the order in which they are closed. The scene comes last, because closing it ends the
 * fight.
 */
const FIGHT_VIEW_NAMES = ['M20_FightBuffView', 'M20_Fight_PackView', 'M20_FightUIView', 'M20_FightScene'];
/** For each daily energy offer, the setting in `switchVo` that limits its purchases. */
const PURCHASE_LIMIT_SETTING_NAMES = {
  energycoin: 'diamondBuyStamina',
  energyad: 'adBuyStamina',
} as const;
const MONDAY = 1;

/** Sets up the player's saved progress after the login, and opens the pages and pop-ups of the lobby. */
export class ModeBackpackHeroController extends MVC.MController<ModeBackpackHeroModel> {
  /** Whether the platform launched the game to let the player try a single level. */
  isPlayingTrialLevel = false;

  constructor() {
    super();
    this.setup(ModeBackpackHeroModel.instance);
    Manager.progress = this.mode;
    this.changeListener(true);
  }

  override get classname(): string {
    return 'ModeBackpackHeroController';
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Login_Finish, this.loginFinish, this);
    Notifier.changeListener(on, ListenID.Game_Load, this.onOpenGame, this);
    Notifier.changeListener(on, ListenID.Fight_BackToMain, this.backToMain, this);
    Notifier.changeListener(on, ListenID.Is_Back_From_Try_Play, this.onTrialLevelStarted, this);
    Notifier.changeListener(on, ListenID.M20_CheckMenu, this.openLobbyPage, this);
    Notifier.changeListener(on, ListenID.M20_ShowEquipInfo, this.showEquipmentInfo, this);
    Notifier.changeListener(on, ListenID.M20_ShowRoleInfo, this.showHeroInfo, this);
    Notifier.changeListener(on, ListenID.M20_CheckEnergy, this.onGameResumed, this);
    Notifier.changeListener(on, ListenID.M20_CheckPackData, this.checkDailyData, this);
    Notifier.changeListener(on, ListenID.Shop_BuyCharge, this.addSubscriptionSweeps, this);
  }

  private loginFinish(): void {
    void this.checkFrom();
    const { mode } = this;
    mode.fragmentsPack = new KnapsackVo.Mgr(true, 'bph_fragmentspack');
    mode.fightinfopack = new KnapsackVo.Mgr(true, 'bph_fightinfopack');
    mode.shopGoodspck = new KnapsackVo.Mgr(true, 'bph_shopGoodspck');
    mode.dailyAdpack = new KnapsackVo.Mgr(true, 'bph_dailyAdpackpack');
    mode.loginFinish();
    this.checkDailyData();
  }

  private async checkFrom(): Promise<void> {
    const url = await requestAdImageUrl();
    if (!url) return;
    this.mode.adGameSS = url;
    Notifier.send(ListenID.ResetView);
  }

  private checkDailyData(): void {
    if (Manager.vo.userVo.dailyData.isnewday) this.resetForNewDay();
    this.checkEnergy();
    if (this.mode.fightinfopack.has('role')) return;
    this.mode.unlockRole(RoleId.FirstHero);
    this.mode.useRole(RoleId.FirstHero);
  }

  private resetForNewDay(): void {
    const { dailyAdpack, shopGoodspck } = this.mode;
    for (const bag of [dailyAdpack, shopGoodspck]) for (const key of bag.keys) bag.del(key);
    for (const [key, offer] of Object.entries(PURCHASE_LIMIT_SETTING_NAMES)) {
      const [, , maxPerDay] = Manager.vo.switchVo[offer];
      dailyAdpack.addGoods(key, maxPerDay);
    }
    Manager.storage.remove('saveShopList');
    Notifier.send(ListenID.Task_ClearData, 1);
    if (new Date(Time.serverTimeMs).getDay() === MONDAY) Notifier.send(ListenID.Task_ClearData, 2);
    Notifier.send(ListenID.Task_UpdateProgress, TaskId.LogIn);
    Notifier.send(ListenID.Task_UpdateNextDayView);
    Manager.vo.userVo.dailyData.isnewday = false;
  }

  /**
   * Called when the game becomes visible again, for example after the player has used another app. Does nothing until
   * the login is finished, because the login restores the energy itself.
   */
  private onGameResumed(): void {
    if (this.mode.ischeckdone) this.checkEnergy();
  }

  /** Adds the energy that was restored while the game was closed or in the background. */
  private checkEnergy(): void {
    updateShopAndEnergyCountdowns(60 * this.mode.energyMinoffset, BASE_ENERGY_LIMIT);
    this.mode.ischeckdone = true;
  }

  private onOpenGame(mode: Game.Mode, args: MVC.OpenArgs): void {
    if (mode !== Game.Mode.BACKPACKHERO) return;
    preloadFightBehindLoadingScreen(getLoadingScreenContentForRun(args.param ?? {}), args);
    UIManager.Open(`${VIEW_FOLDER}M20_FightScene`, args.setIsNeedLoading(false).setNodeGroup(0));
  }

  private onTrialLevelStarted(): void {
    this.isPlayingTrialLevel = true;
  }

  /**
   * Called when the player returns to the lobby from a fight of any mode. The other modes have already ended their own
   * fights by then, so only a backpack battle can still be running.
   */
  private backToMain(): void {
    const { curActivity, PlayingLv } = this.mode;
    if (curActivity?.prefab) UIManager.OpenInQueue(curActivity.prefab);
    if (!curActivity) this.isPlayingTrialLevel = false;
    Notifier.send(ListenID.Fight_SetPause, true);
    for (const view of FIGHT_VIEW_NAMES)
      if (UIManager.isOpenOrLoading(VIEW_FOLDER + view)) UIManager.Close(VIEW_FOLDER + view);
    if (PlayingLv === 1) this.mode.firstLvCheck();
    Notifier.send(ListenID.BottomBar_OpenView, 1);
  }

  private openLobbyPage(tab: string, options?: object): void {
    UIManager.Open(getLobbyPagePath(tab), MVC.openArgs().setParam(options).setRetryUntilLoaded());
  }

  private showEquipmentInfo(args: MVC.OpenArgs): void {
    UIManager.Open(`${VIEW_FOLDER}M20_Pop_EquipInfo`, MVC.openArgs().setParam(args));
  }

  private showHeroInfo(args: MVC.OpenArgs): void {
    UIManager.Open(`${VIEW_FOLDER}M20_Pop_RoleInfo`, MVC.openArgs().setParam(args));
  }

  /**
   * Adds the daily sweeps of a subscription card as soon as the player has bought it. A sweep gives the rewards of a
   * chapter without a fight.
   */
  private addSubscriptionSweeps({ id }: Readonly<PayShopRow>): void {
    const sweeps = findSubscriptionCard(id)?.sweeps;
    if (!sweeps) return;
    this.mode.rVo.dailyData.sweep_count += sweeps;
    Manager.leveMgr.vo.dailyData.sweep_count += sweeps;
    Notifier.send(ListenID.Fight_PrePare_Refresh_SweepView);
  }
}
