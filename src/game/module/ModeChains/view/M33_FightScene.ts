import { component } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { FightScene } from '#game/module/fight/FightScene';
import { type ChapterParam, ChapterWorld } from '../game/ChapterWorld';
import { getBattlefieldAssetPaths, HERO_OR_WEAPON_CHOICE_VIEW_PATH } from '../levelInfo';
import { saveFightResultAndGiveRewards } from '../saveFightResultAndGiveRewards';
import { getResultScreenImagePaths } from './M33_Pop_GameEnd';

const RESULT_VIEW_PATH = 'ui/ModeChains/M33_Pop_GameEnd';
const NEW_WEAPON_VIEW_PATH = 'ui/ModeBackpackHero/M20_Pop_NewEquipUnlock';
/**
 * Seconds until the assets that are needed after the fight are preloaded. By then, the fight itself needs the network
 * less.
 */
const NEXT_LEVEL_PRELOAD_DELAY_SECONDS = 20;
/** Maximum progress of a lost fight. Only a win counts as complete. */
const MAX_PROGRESS_AFTER_DEFEAT = 0.99;

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeChains/M33_FightScene': M33_FightScene;
  }
}

/** The scene of a fight in a chapter. It starts the level and opens the result. */
@component('M33_FightScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class M33_FightScene extends FightScene<ChapterParam | null> {
  declare game: ChapterWorld | null;
  protected override readonly reviveViewPath = 'ui/ModeChains/M33_Pop_Revive';
  private isResultSaved = false;

  protected override get assetPathsNeededAfterFight(): string[] {
    const { game } = this;
    const rewards = game ? game.mode.getRewardlist(game.miniGameCfg.lvid) : [];
    return [...super.assetPathsNeededAfterFight, RESULT_VIEW_PATH, ...getResultScreenImagePaths(rewards)];
  }

  protected override get isFieldComplete(): boolean {
    return this.game?.areDragonsComplete ?? true;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_End, this.onOpenEndView, this);
    Notifier.changeListener(on, ListenID.Fight_Win, this.onFightWin, this);
  }

  override setInfo(): void {
    super.setInfo();
    this.isResultSaved = false;
    const game = new ChapterWorld(this.param ?? {});
    this.game = game;
    game.loadMap(this.gameNode, () => {
      UIManager.Open(
        'ui/ModeChains/M33_FightUIView',
        MVC.openArgs().setIsNeedLoading(false).setRetryUntilLoaded(),
      );
      game.start();
    });
  }

  override onShowFinish(): void {
    super.onShowFinish();
    this.scheduleOnce(this.preloadNextLevel, NEXT_LEVEL_PRELOAD_DELAY_SECONDS);
  }

  /**
   * Preloads the announcement of a new weapon and the next level. The player can then continue immediately, even if the
   * network has failed in the meantime.
   */
  private preloadNextLevel(): void {
    Manager.loader.loadAndKeepInMemory(NEW_WEAPON_VIEW_PATH).catch(() => {});
    const { CurChallengeLv } = Manager.leveMgr;
    const isPlayed = this.game?.miniGameCfg.lvid === CurChallengeLv;
    // There is no next level after the last one.
    const [, nextLevel] = Cfg.BagModeLv.tryGet(isPlayed ? CurChallengeLv + 1 : CurChallengeLv);
    if (!nextLevel) return;
    // Preload the image for the level's lobby card, and the assets for its field.
    for (const asset of [nextLevel.lvicon, ...getBattlefieldAssetPaths(nextLevel)])
      if (asset) Manager.loader.preloadRes(asset);
  }

  override onClose(): void {
    super.onClose();
    UIManager.cancelOpening(RESULT_VIEW_PATH);
  }

  /**
   * Saves the result of the fight and opens the result view, which only displays what the player has already received.
   * Only the first call has an effect.
   */
  onOpenEndView(isWin = false): void {
    const { game } = this;
    if (!game || this.isResultSaved) return;
    this.isResultSaved = true;
    game.cleanRewardView();
    UIManager.cancelOpening(HERO_OR_WEAPON_CHOICE_VIEW_PATH);
    UIManager.cleanDelayView();
    // Reserve a place in the queue for the result. Views that announce what the fight has unlocked, such as a new
    // weapon, open after the result.
    UIManager.StoreInQueue(RESULT_VIEW_PATH);
    const { miniGameCfg: cfg } = game;
    const progress = isWin ? 1 : Math.min(game.progress, MAX_PROGRESS_AFTER_DEFEAT);
    const grantedRewards = saveFightResultAndGiveRewards(cfg, isWin, progress);
    const args = MVC.openArgs().setParam({ isWin, cfg, progress, grantedRewards });
    UIManager.Open(RESULT_VIEW_PATH, args.setDailyTime(0.2).setRetryUntilLoaded());
  }

  onFightWin(): void {
    this.onOpenEndView(true);
  }
}
