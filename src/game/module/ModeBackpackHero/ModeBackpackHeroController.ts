import { RoleId, TaskId } from '#game/config/ids';
import type { PayShopRow } from '#game/config/PayShopCfg';
import { cardById } from '#game/config/shopCards';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { CURTAIN, drawCurtain } from '#game/module/fight/ModeController';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { ENERGY_LIMIT, passTime } from './energy/clock';
import { pageOf } from './lobby/LobbyPage';
import { ModeBackpackHeroModel } from './ModeBackpackHeroModel';
import { askPromotion } from './promotion';
import { curtainFor } from './runs/curtainFor';

const VIEWS = 'ui/ModeBackpackHero/';
/** Of a backpack fight; closing the scene, the last of them, ends its world. */
const FIGHT = ['M20_FightBuffView', 'M20_Fight_PackView', 'M20_FightUIView', 'M20_FightScene'];
/** The daily counts that begin with what the switches allow. */
const ENERGY_OFFERS = { energycoin: 'diamondBuyStamina', energyad: 'adBuyStamina' } as const;
const MONDAY = 1;

/** Keeps what the player builds up, from the login on, and opens the pages and pop-ups that show it. */
export class ModeBackpackHeroController extends MVC.MController<ModeBackpackHeroModel> {
  /** The host started the game for one level. */
  isTryPlay = false;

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
    Notifier.changeListener(on, ListenID.Is_Back_From_Try_Play, this.onTryPlay, this);
    Notifier.changeListener(on, ListenID.M20_CheckMenu, this.openPage, this);
    Notifier.changeListener(on, ListenID.M20_ShowEquipInfo, this.showEquipInfo, this);
    Notifier.changeListener(on, ListenID.M20_ShowRoleInfo, this.showRoleInfo, this);
    Notifier.changeListener(on, ListenID.M20_CheckEnergy, this.comeBack, this);
    Notifier.changeListener(on, ListenID.M20_CheckPackData, this.checkDailyData, this);
    Notifier.changeListener(on, ListenID.Shop_BuyCharge, this.addSweeps, this);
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
    const url = await askPromotion();
    if (!url) return;
    this.mode.adGameSS = url;
    Notifier.send(ListenID.ResetView);
  }

  private checkDailyData(): void {
    if (Manager.vo.userVo.dailyData.isnewday) this.beginDay();
    this.checkEnergy();
    if (this.mode.fightinfopack.has('role')) return;
    this.mode.unlockRole(RoleId.FirstHero);
    this.mode.useRole(RoleId.FirstHero);
  }

  private beginDay(): void {
    const { dailyAdpack, shopGoodspck } = this.mode;
    for (const bag of [dailyAdpack, shopGoodspck]) for (const key of bag.keys) bag.del(key);
    for (const [key, offer] of Object.entries(ENERGY_OFFERS)) {
      const [, , aDay] = Manager.vo.switchVo[offer];
      dailyAdpack.addGoods(key, aDay);
    }
    Manager.storage.remove('saveShopList');
    Notifier.send(ListenID.Task_ClearData, 1);
    if (new Date(Time.serverTimeMs).getDay() === MONDAY) Notifier.send(ListenID.Task_ClearData, 2);
    Notifier.send(ListenID.Task_UpdateProgress, TaskId.LogIn);
    Notifier.send(ListenID.Task_UpdateNextDayView);
    Manager.vo.userVo.dailyData.isnewday = false;
  }

  /** The player sees the game again. The login counts for itself how long he was away. */
  private comeBack(): void {
    if (this.mode.ischeckdone) this.checkEnergy();
  }

  /** The energy that came while the lobby wasn't there to count it. */
  private checkEnergy(): void {
    passTime(60 * this.mode.energyMinoffset, ENERGY_LIMIT);
    this.mode.ischeckdone = true;
  }

  private onOpenGame(mode: Game.Mode, args: MVC.OpenArgs): void {
    if (mode !== Game.Mode.BACKPACKHERO) return;
    drawCurtain(curtainFor(args.param ?? {}), args);
    UIManager.Open(
      `${VIEWS}M20_FightScene`,
      args.setDailyTime(CURTAIN).setIsNeedLoading(false).setNodeGroup(0),
    );
  }

  private onTryPlay(): void {
    this.isTryPlay = true;
  }

  /** From a fight of any mode. The others' controllers hear it first: a world that still stands is the backpack's. */
  private backToMain(): void {
    const { curActivity, PlayingLv } = this.mode;
    if (curActivity?.prefab) UIManager.OpenInQueue(curActivity.prefab);
    if (!curActivity) this.isTryPlay = false;
    Notifier.send(ListenID.Fight_SetPause, true);
    for (const view of FIGHT) if (UIManager.isAsked(VIEWS + view)) UIManager.Close(VIEWS + view);
    if (PlayingLv === 1) this.mode.firstLvCheck();
    Notifier.send(ListenID.BottomBar_OpenView, 1);
  }

  private openPage(tab: string, options?: object): void {
    UIManager.Open(pageOf(tab), MVC.openArgs().setParam(options).setMustCome());
  }

  private showEquipInfo(args: MVC.OpenArgs): void {
    UIManager.Open(`${VIEWS}M20_Pop_EquipInfo`, MVC.openArgs().setParam(args));
  }

  private showRoleInfo(args: MVC.OpenArgs): void {
    UIManager.Open(`${VIEWS}M20_Pop_RoleInfo`, MVC.openArgs().setParam(args));
  }

  /** A card that was bought today counts at once. */
  private addSweeps({ id }: Readonly<PayShopRow>): void {
    const sweeps = cardById(id)?.sweeps;
    if (!sweeps) return;
    this.mode.rVo.dailyData.sweep_count += sweeps;
    Manager.leveMgr.vo.dailyData.sweep_count += sweeps;
  }
}
