import { component, field, Label, Node } from '#engine';
import { VideoButton } from '#game/component/UI/rewardButtons';
import { Cfg } from '#game/config/Cfg';
import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { MoreGames } from '#game/module/moreGames/MoreGames';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { LevelWorld } from './LevelWorld';

export interface ResultParam {
  isWin: boolean;
  /** The table row of the level that was played. */
  cfg?: Readonly<MiniGameLvRow>;
  /** Reason for the defeat, in modes with several possible reasons. */
  defeatReason?: string;
}

/**
 * Chapter that the player has to complete to continue after a trial, if the level doesn't define another chapter. A
 * trial is a level that the player opened through a link.
 */
export const DEFAULT_CHAPTER_TO_COMPLETE_AFTER_TRIAL = 2;

/**
 * Base class of mini-game result screens. The player can repeat the level or continue with the next level, which is
 * unlocked by completing a chapter or watching rewarded ads. There are no rewards.
 */
@component('LevelResult')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class LevelResult<Result extends ResultParam = ResultParam> extends Pop<Result> {
  @field(Node) won!: Node;
  @field(Node) lost!: Node;
  @field(Label) title!: Label;
  @field(Label) lostBy!: Label;
  /** Parent of the buttons. At most two of them are visible. */
  @field(Node) ways!: Node;
  /** Text beside the button that starts the main game after a trial. */
  @field(Label) tips!: Label;
  @field(VideoButton) btn_adunlock!: VideoButton;
  @field(Label) unlockHint!: Label;
  @field(Label) adcount!: Label;
  nextCfg: Readonly<MiniGameLvRow> | undefined;

  protected readonly defeatTitle: string = '挑战失败';
  /** Whether a win leads to the next level. */
  protected readonly hasNextLevel: boolean = true;

  get game(): LevelWorld | null {
    return Game.mgr as LevelWorld | null;
  }

  override onOpen(): void {
    super.onOpen();
    Manager.audio.playAudio(this.param.isWin ? SoundDefine.gamewin : SoundDefine.gamefail);
  }

  override setInfo(): void {
    const { isWin, defeatReason } = this.param;
    if (defeatReason) this.lostBy.string = defeatReason;
    this.won.active = isWin;
    this.lost.active = !isWin;
    this.title.string = isWin ? '恭喜过关' : this.defeatTitle;
    this.ways.hideAllChildren();
    for (const button of this.prepareButtons()) this.ways.getChildByName(button)!.active = true;
  }

  /** Updates the texts of the buttons that fit the result, and returns the names of these buttons. */
  protected prepareButtons(): string[] {
    const { cfg, isWin } = this.param;
    const isTryPlay = this.game?.passParam?.isTryPaly === true;
    this.tips.node.active = isTryPlay;
    if (isTryPlay) {
      this.tips.string = formatStr(
        '通关主线第%d关后可以继续',
        cfg?.unlockLv || DEFAULT_CHAPTER_TO_COMPLETE_AFTER_TRIAL,
      );
      return ['tryPlayTips'];
    }
    const next =
      this.hasNextLevel && cfg && Cfg.MiniGameLv.filter({ type: cfg.type }).find(({ id }) => id > cfg.id);
    if (!next) return ['btn_playagain', 'tryPlayTips'];
    if (!isWin) return ['btn_playagain'];
    this.nextCfg = next;
    if (MoreGames.isUnlocked(next)) return ['btn_next'];
    this.btn_adunlock.eventPram = { unlockID: MoreGames.getLevelKey(cfg) };
    this.unlockHint.string = formatStr(
      '主线通关第%d关可解锁下一关',
      MoreGames.getRequiredChapterNumber(next),
    );
    this.adcount.string = `${MoreGames.getWatchedAdCount(next)}/${MoreGames.getRequiredAdCount(next)}`;
    return ['btn_adunlock'];
  }

  /** Click handler for the buttons that repeat the level, return to the lobby or start the next level. */
  override onBtn(_event: unknown, button: string): void {
    const { nextCfg } = this;
    if (button === 'Replay') Notifier.send(ListenID.Game_Replay);
    else if (button === 'BackToMain') Notifier.send(ListenID.Fight_BackToMain);
    else if (nextCfg) Notifier.send(ListenID.Game_NextLV, MVC.openArgs().setParam({ id: nextCfg.id }));
    else return;
    this.close();
  }

  /** Called when the player has watched a rewarded ad to unlock the next level. */
  onVideoUnlock(): void {
    if (this.nextCfg) MoreGames.countAdTowardsUnlock(this.nextCfg);
    this.setInfo();
  }
}
