import { component, type Node, type Point, Sprite, tween, Vec2 } from '#engine';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { TaskId } from '#game/config/ids';
import { MonsterType } from '#game/config/MonsterCfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { FightScene } from '#game/module/fight/FightScene';
import type { MonsterSpec } from '#game/module/fight/waves/WaveEntry';
import { BackpackWorld } from '../game/BackpackWorld';
import { RoundStatus } from '../game/definitions';
import { finishRun } from '../game/finishRun';
import type { RunParam } from '../game/RecordData';

const VIEW_FOLDER = 'ui/ModeBackpackHero/';
const RESULT_VIEW_PATHS = { won: `${VIEW_FOLDER}M20_Pop_GameWIn`, lost: `${VIEW_FOLDER}M20_Pop_GameFail` };
/** Tutorial step that explains silver. */
const SILVER_TUTORIAL_STEP = 7;
const BOX_PICTURE_PATH_PREFIX = 'img/ModeBackpackHero/boxicon_0';
/** Seconds between receiving the silver and opening the backpack. */
const BACKPACK_OPEN_DELAY_SECONDS = 0.1;
/** Maximum number of seconds until the player receives the silver, even if its animation hasn't loaded. */
const MAX_SILVER_COIN_FLIGHT_SECONDS = 2;

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_FightScene': M20_FightScene;
  }
}

/**
 * The scene of a backpack battle. It shows the field, gives the player the silver after each wave, and opens the views
 * at the end of the run.
 */
@component('M20_FightScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class M20_FightScene extends FightScene<RunParam | null> {
  declare game: BackpackWorld | null;
  protected override readonly reviveViewPath = `${VIEW_FOLDER}M20_Pop_Revive`;
  isWin = false;
  /** Position where the last monster died. */
  private readonly lastMonPos = new Vec2();
  private isRunFinished = false;

  protected override get assetPathsNeededAfterFight(): string[] {
    return [...super.assetPathsNeededAfterFight, ...Object.values(RESULT_VIEW_PATHS)];
  }

  /** A run begins with packing, so the backpack has to cover the field first. */
  protected override get isFieldComplete(): boolean {
    return this.game?.packView?.node.opacity === 255;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_End, this.onRunLost, this);
    Notifier.changeListener(on, ListenID.Fight_Win, this.onRunWon, this);
    Notifier.changeListener(on, ListenID.Fight_Kill, this.onMonsterKilled, this);
    Notifier.changeListener(on, ListenID.Fight_RoundState, this.onFight_RoundState, this);
  }

  override setInfo(): void {
    super.setInfo();
    this.isWin = this.isRunFinished = false;
    this.lastMonPos.setVal(0, 0);
    Manager.vo.userVo.gameCount++;
    const game = new BackpackWorld(this.param ?? {});
    this.game = game;
    game.loadMap(this.gameNode, () => {
      game.start();
      const pack = MVC.openArgs().setOpenCallback(() => game.resume());
      UIManager.Open(`${VIEW_FOLDER}M20_Fight_PackView`, pack.setRetryUntilLoaded());
      UIManager.Open(
        `${VIEW_FOLDER}M20_FightUIView`,
        MVC.openArgs().setIsNeedLoading(false).setRetryUntilLoaded(),
      );
      Notifier.send(ListenID.Game_LoadFinish);
    });
  }

  /** Adds a card's buff to the hero and to the current fighters. */
  override addBuff(id: number): void {
    const hero = this.game?.mainRole;
    if (!hero) return;
    hero.addBuff(id);
    for (const fighter of hero.petList) fighter.addBuff(id);
    this.game!.saveRecordVo();
  }

  // ── During and after a wave

  private onMonsterKilled(_row: MonsterSpec, type: number, position?: Point): void {
    if (position) this.lastMonPos.set(position);
    Notifier.send(
      ListenID.Task_UpdateProgress,
      type === MonsterType.Boss ? TaskId.KillBoss : TaskId.KillMonster,
    );
  }

  private onFight_RoundState(): void {
    const status = this.game?.bronMonsterMgr?.cutStatus;
    if (status === RoundStatus.BATTLE) this.gameNode.opacity = 255;
    if (status === RoundStatus.ONTICK && !this.isWin) void this.dropSilverBox(this.game!);
  }

  /**
   * Drops a box with silver where the last monster died. The backpack opens after the player has received the silver.
   */
  private async dropSilverBox(game: BackpackWorld): Promise<void> {
    const position = this.lastMonPos.clone();
    const nodeAttr = {
      parent: game._entityNode,
      x: position.x,
      y: position.y + Manager.vo.designSize.height,
    };
    const box = await Manager.loader.loadSpriteImg(`${BOX_PICTURE_PATH_PREFIX}1`, { nodeAttr }, this.node);
    tween(box)
      .to(1, { y: position.y }, { easing: 'bounceOut' })
      .call(() => this.game === game && this.openSilverBox(game, box))
      .start();
  }

  private openSilverBox(game: BackpackWorld, box: Node): void {
    const hero = game.mainRole;
    if (!hero || hero.isDead) return;
    void Manager.loader.loadSpriteToSprit(`${BOX_PICTURE_PATH_PREFIX}2`, box.getComponent(Sprite)!, box);
    Manager.audio.playAudio(SoundDefine.ui_collectsilverCoin);
    const { silver } = CurrencyConfigDefine;
    let isGranted = false;
    const grantSilver = (): void => {
      if (isGranted || this.game !== game) return;
      isGranted = true;
      game.knapsackMgr.addGoods(silver, hero.buffMgr!.getAttr(GameatrDefine.roundReward));
      box.destroy();
      this.scheduleOnce(
        () => game.bronMonsterMgr?.changeGameStatus(RoundStatus.SELECTEQUIP),
        BACKPACK_OPEN_DELAY_SECONDS,
      );
    };
    const position = box.position.sub(game.gameCamera.position);
    const isSilverTutorialStep = () => game.packView?.tutorial.step === SILVER_TUTORIAL_STEP;
    const onArrival = () =>
      isSilverTutorialStep() ? Notifier.send(ListenID.Common_Guide_OnlyDesc, 1, grantSilver) : grantSilver();
    void Manager.items?.showItemTips({
      itemID: silver,
      nodeAttr: { position, scale: 0.6 },
      timeScale: 1.5,
      call: onArrival,
    });
    if (!isSilverTutorialStep()) this.scheduleOnce(grantSilver, MAX_SILVER_COIN_FLIGHT_SECONDS);
  }

  // ── End of the run

  private onRunLost(): void {
    this.end(false);
  }

  private onRunWon(): void {
    this.end(true);
  }

  /**
   * Ends the run and gives the player the rewards. Only the first call has an effect. The result view just displays the
   * rewards.
   */
  private end(isWin: boolean): void {
    const { game } = this;
    if (!game || this.isRunFinished) return;
    this.isRunFinished = true;
    this.isWin = isWin;
    game.bronMonsterMgr?.changeGameStatus(RoundStatus.END);
    game.cleanRewardView();
    Notifier.send(ListenID.Fight_SetPause, true);
    const { allList = [], spareList } = game.packView ?? {};
    const EquipFightEnd = allList.filter(({ ID }) => !spareList?.has(ID)).map(({ mergeCfg }) => mergeCfg.id);
    Notifier.send(ListenID.Event_SendEvent, 'Equip', { FightID: game.getFightID(), EquipFightEnd });
    const result = isWin ? RESULT_VIEW_PATHS.won : RESULT_VIEW_PATHS.lost;
    // Reserve the first place in the queue for the result, so that announcements of new equipment appear after it.
    UIManager.StoreInQueue(result);
    const rewards = finishRun(game, isWin);
    game.deleteSavedRun();
    UIManager.Open(result, MVC.openArgs().setParam({ isWin, rewards }).setRetryUntilLoaded());
    if (!isWin) game.clearAllMonster();
    Notifier.send(ListenID.ResetView);
  }
}
