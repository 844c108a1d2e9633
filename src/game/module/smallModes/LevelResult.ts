import { component, field, Label, Node } from '#engine';
import { VideoButton } from '#game/component/UI/VideoButton';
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
  /** The level that was played. */
  cfg?: Readonly<MiniGameLvRow>;
  /** Why it was lost, where that isn't always the same. */
  lostBy?: string;
}

/** The chapter that a try-play leads to, where the level names none. */
export const FIRST_STEP = 2;

/**
 * Base of the small modes' results: again, or on to the next level, which a chapter of the main game or videos open.
 * It gives nothing.
 */
@component('LevelResult')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class LevelResult<Result extends ResultParam = ResultParam> extends Pop<Result> {
  @field(Node) won!: Node;
  @field(Node) lost!: Node;
  @field(Label) title!: Label;
  @field(Label) lostBy!: Label;
  /** Holds the ways on, one of which or two are shown. */
  @field(Node) ways!: Node;
  /** Beside "start the main game" after a try-play. */
  @field(Label) tips!: Label;
  @field(VideoButton) btn_adunlock!: VideoButton;
  @field(Label) unlockHint!: Label;
  @field(Label) adcount!: Label;
  nextCfg: Readonly<MiniGameLvRow> | undefined;

  protected readonly lostText: string = '挑战失败';
  /** Whether a level leads to the next one. */
  protected readonly hasNext: boolean = true;

  get game(): LevelWorld | null {
    return Game.mgr as LevelWorld | null;
  }

  override onOpen(): void {
    super.onOpen();
    Manager.audio.playAudio(this.param.isWin ? SoundDefine.gamewin : SoundDefine.gamefail);
  }

  override setInfo(): void {
    const { isWin, lostBy } = this.param;
    if (lostBy) this.lostBy.string = lostBy;
    this.won.active = isWin;
    this.lost.active = !isWin;
    this.title.string = isWin ? '恭喜过关' : this.lostText;
    this.ways.hideAllChildren();
    for (const way of this.waysOn()) this.ways.getChildByName(way)!.active = true;
  }

  /** Names of the ways on that the player gets. */
  protected waysOn(): string[] {
    const { cfg, isWin } = this.param;
    const isTryPlay = this.game?.passParam?.isTryPaly === true;
    this.tips.node.active = isTryPlay;
    if (isTryPlay) {
      this.tips.string = formatStr('通关主线第%d关后可以继续', cfg?.unlockLv || FIRST_STEP);
      return ['tryPlayTips'];
    }
    const next =
      this.hasNext && cfg && Cfg.MiniGameLv.filter({ type: cfg.type }).find(({ id }) => id > cfg.id);
    if (!next) return ['btn_playagain', 'tryPlayTips'];
    if (!isWin) return ['btn_playagain'];
    this.nextCfg = next;
    if (MoreGames.isOpen(next)) return ['btn_next'];
    this.btn_adunlock.eventPram = { unlockID: MoreGames.keyOf(cfg) };
    this.unlockHint.string = formatStr('主线通关第%d关可解锁下一关', MoreGames.chapterOf(next));
    this.adcount.string = `${MoreGames.videosSeen(next)}/${MoreGames.videosFor(next)}`;
    return ['btn_adunlock'];
  }

  /** Click handler. */
  override onBtn(_event: unknown, way: string): void {
    const { nextCfg } = this;
    if (way === 'Replay') Notifier.send(ListenID.Game_Replay);
    else if (way === 'BackToMain') Notifier.send(ListenID.Fight_BackToMain);
    else if (nextCfg) Notifier.send(ListenID.Game_NextLV, MVC.openArgs().setParam({ id: nextCfg.id }));
    else return;
    this.close();
  }

  /** Click handler of the video button. */
  onVideoUnlock(): void {
    if (this.nextCfg) MoreGames.addVideo(this.nextCfg);
    this.setInfo();
  }
}
