import { component, type Node, type Point, Sprite, tween, Vec2 } from '#engine';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { TaskId } from '#game/config/ids';
import { MonsterKind } from '#game/config/MonsterCfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { FightScene } from '#game/module/fight/FightScene';
import type { MonsterOrder } from '#game/module/fight/Monster/WaveEntry';
import { RoundStatus } from '../game/kinds';
import { PackWorld } from '../game/PackWorld';
import type { RunParam } from '../game/RecordData';
import { settleRun } from '../game/settleRun';

const VIEWS = 'ui/ModeBackpackHero/';
const RESULTS = { won: `${VIEWS}M20_Pop_GameWIn`, lost: `${VIEWS}M20_Pop_GameFail` };
/** The tutorial's step that tells of the silver. */
const LESSON = 7;
const BOX = 'img/ModeBackpackHero/boxicon_0';
/** Seconds until the pack opens after the silver. */
const PACK = 0.1;
/** The silver is the run's by then, whether or not icons have come. */
const LONGEST_FLIGHT = 2;

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_FightScene': M20_FightScene;
  }
}

/** A run of the backpack battle: its field, what each wave pays, and the screens that end it. */
@component('M20_FightScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class M20_FightScene extends FightScene<RunParam | null> {
  declare game: PackWorld | null;
  protected override readonly revive = `${VIEWS}M20_Pop_Revive`;
  isWin = false;
  /** Where the last monster fell. */
  private readonly lastMonPos = new Vec2();
  private isSettled = false;

  protected override get exits(): string[] {
    return [...super.exits, ...Object.values(RESULTS)];
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_End, this.onFight_End, this);
    Notifier.changeListener(on, ListenID.Fight_Win, this.onFight_Win, this);
    Notifier.changeListener(on, ListenID.Fight_Kill, this.onFight_Kill, this);
    Notifier.changeListener(on, ListenID.Fight_RoundState, this.onFight_RoundState, this);
  }

  override setInfo(): void {
    super.setInfo();
    this.isWin = this.isSettled = false;
    this.lastMonPos.setVal(0, 0);
    Manager.vo.userVo.gameCount++;
    const game = new PackWorld(this.param ?? {});
    this.game = game;
    game.loadMap(this.gameNode, () => {
      game.start();
      const pack = MVC.openArgs().setOpenCallback(() => game.resume());
      UIManager.Open(`${VIEWS}M20_Fight_PackView`, pack.setMustCome());
      UIManager.Open(`${VIEWS}M20_FightUIView`, MVC.openArgs().setIsNeedLoading(false).setMustCome());
      Notifier.send(ListenID.Game_LoadFinish);
    });
  }

  /** A card: the home has it, and each piece that can use it. */
  override addBuff(id: number): void {
    const home = this.game?.mainRole;
    if (!home) return;
    home.addBuff(id);
    for (const fighter of home.petList) fighter.addBuff(id);
    this.game!.saveRecordVo();
  }

  // ── Waves

  private onFight_Kill(_row: MonsterOrder, type: number, position?: Point): void {
    if (position) this.lastMonPos.set(position);
    Notifier.send(ListenID.Task_UpdateProgress, type === MonsterKind.Boss ? TaskId.KillBoss : TaskId.Kill);
  }

  private onFight_RoundState(): void {
    const status = this.game?.bronMonsterMgr?.cutStatus;
    if (status === RoundStatus.BATTLE) this.gameNode.opacity = 255;
    if (status === RoundStatus.ONTICK && !this.isWin) void this.dropSilver(this.game!);
  }

  /** The wave's silver falls where the last monster did, and the pack opens. */
  private async dropSilver(game: PackWorld): Promise<void> {
    const place = this.lastMonPos.clone();
    const nodeAttr = { parent: game._entityNode, x: place.x, y: place.y + Manager.vo.designSize.height };
    const box = await Manager.loader.loadSpriteImg(`${BOX}1`, { nodeAttr }, this.node);
    tween(box)
      .to(1, { y: place.y }, { easing: 'bounceOut' })
      .call(() => this.game === game && this.openBox(game, box))
      .start();
  }

  private openBox(game: PackWorld, box: Node): void {
    const home = game.mainRole;
    if (!home || home.isDead) return;
    void Manager.loader.loadSpriteToSprit(`${BOX}2`, box.getComponent(Sprite)!, box);
    Manager.audio.playAudio(SoundDefine.ui_collectsilverCoin);
    const { silver } = CurrencyConfigDefine;
    let isPaid = false;
    const grant = (): void => {
      if (isPaid || this.game !== game) return;
      isPaid = true;
      game.knapsackMgr.addGoods(silver, home.buffMgr!.getAttr(GameatrDefine.roundReward));
      box.destroy();
      this.scheduleOnce(() => game.bronMonsterMgr?.changeGameStatus(RoundStatus.SELECTEQUIP), PACK);
    };
    const position = box.position.sub(game.gameCamera.position);
    const isTaught = game.packView?.lesson.step === LESSON;
    const arrive = () => (isTaught ? Notifier.send(ListenID.Common_Guide_OnlyDesc, 1, grant) : grant());
    void Manager.items?.showItemTips({
      itemID: silver,
      nodeAttr: { position, scale: 0.6 },
      timeScale: 1.5,
      call: arrive,
    });
    if (!isTaught) this.scheduleOnce(grant, LONGEST_FLIGHT);
  }

  // ── Ends

  private onFight_End(): void {
    this.end(false);
  }

  private onFight_Win(): void {
    this.end(true);
  }

  /** The run is settled here, once: the result only shows what the player has already. */
  private end(isWin: boolean): void {
    const { game } = this;
    if (!game || this.isSettled) return;
    this.isSettled = true;
    this.isWin = isWin;
    game.bronMonsterMgr?.changeGameStatus(RoundStatus.END);
    game.cleanRewardView();
    Notifier.send(ListenID.Fight_SetPause, true);
    const { allList = [], spareList } = game.packView ?? {};
    const EquipFightEnd = allList.filter(({ ID }) => !spareList?.has(ID)).map(({ mergeCfg }) => mergeCfg.id);
    Notifier.send(ListenID.Event_SendEvent, 'Equip', { FightID: game.getFightID(), EquipFightEnd });
    const result = isWin ? RESULTS.won : RESULTS.lost;
    // What the end opens, as a new weapon, is told in views of its own: they wait behind the result.
    UIManager.StoreInQueue(result);
    const paid = settleRun(game, isWin);
    game.forget();
    UIManager.Open(result, MVC.openArgs().setParam({ isWin, paid }).setMustCome());
    if (!isWin) game.clearAllMonster();
    Notifier.send(ListenID.ResetView);
  }
}
