import { CallID } from '#game/CallID';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { TaskId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Notifier, PriorHighest, PriorLow } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { MutedAnswer } from '#game/module/alert/SelectAlert';
import { Game } from '#game/module/fight/Game';
import { NotifyID } from '#game/NotifyID';
import { type AdResult, VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { oneResult } from '#game/sdk/QuorinSdk/oneResult';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { ADModel, VideoType } from './ADModel';
import { countShares } from './videoToShare';

const COUPON = CurrencyConfigDefine.adcoupons_out;
const MUTED = GameSeting.PopViewType.ADCouponsConfig;
/** Seconds for which the player waits: by then a host has shown a video, or given up. */
const PATIENCE = 12;

/** Every reward for a video is asked for here: the player pays with a coupon, if he has one, or watches it. */
export class ADController extends MVC.MController<ADModel> {
  constructor() {
    super();
    this.setup(ADModel.instance);
    Manager.AD = this.mode;
    this.changeListener(true);
  }

  override get classname(): string {
    return 'ADController';
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Ad_ShowVideo, this.showVideo, this);
    Notifier.changeListener(on, ListenID.Game_Load, this.onLoad, this, PriorHighest);
    Notifier.changeListener(on, ListenID.Login_Finish, countShares, this, PriorHighest);
    // When the day's record has begun anew.
    Notifier.changeListener(on, NotifyID.Time_NewDay, countShares, this, PriorLow);
    Notifier.changeCall(on, CallID.Ad_VideoType, this.videoType, this);
    Notifier.changeCall(on, CallID.Ad_ModeVideoNum, this.modeVideoNum, this);
  }

  private videoType(): VideoType | undefined {
    return this.mode.videoType;
  }

  private modeVideoNum(): number {
    return this.mode.data[Game.getCutMode()] ?? 0;
  }

  /** A new run of the mode; no video that never told its end holds it. */
  private onLoad(mode: Game.Mode): void {
    this.mode.data[mode] = 0;
    this.mode.playing.clear();
  }

  private showVideo(done: AdResult): void {
    const { knapsackVo, userVo } = Manager.vo;
    const answer = userVo.checkIgnorePop(MUTED);
    if (knapsackVo.has(COUPON) < 1 || answer === MutedAnswer.Cancel) this.play(done);
    else if (answer) void this.takeCoupon(done);
    else this.offerCoupon(oneResult(done));
  }

  private offerCoupon(answer: AdResult): void {
    this.mode.videoType = VideoType.ADcoupons_out;
    AlertManager.showSelectAlert({
      title: '提示',
      desc: '是否使用广告券跳过广告?',
      confirmText: '确认',
      cancelText: '看视频',
      icon: 'img/lobby/icon_adcard',
      viewType: MUTED,
      hasIgnore: true,
      confirm: () => void this.takeCoupon(answer),
      cancel: () => this.play(answer),
      dismissed: () => answer(VideoAdCode.NOT_COMPLITE),
    });
  }

  private async takeCoupon(answer: AdResult): Promise<void> {
    this.mode.videoType = VideoType.ADcoupons_out;
    const isTaken = await Manager.vo.knapsackVo.useUp(COUPON);
    if (isTaken) Manager.progress?.addAdCount();
    answer(isTaken ? VideoAdCode.COMPLETE : VideoAdCode.NOT_COMPLITE);
  }

  /** The fight stands still until the video's final answer. */
  private play(done: AdResult): void {
    const { mode } = this;
    const video = {};
    let isHeard = false;
    mode.videoType = VideoType.Video;
    mode.playing.add(video);
    Notifier.send(NotifyID.Game_LoadingView, true, PATIENCE);
    quorinSdk.showVideoAD((code) => {
      if (!isHeard) Notifier.send(NotifyID.Game_LoadingView, false);
      isHeard = true;
      // One that was given up may come after all.
      if (code === VideoAdCode.SHOW_SUCCESS) mode.playing.add(video);
      else mode.playing.delete(video);
      if (code === VideoAdCode.COMPLETE) this.count();
      done(code);
    });
  }

  private count(): void {
    const { data } = this.mode;
    const mode = Game.getCutMode();
    data[mode] = (data[mode] ?? 0) + 1;
    Notifier.send(ListenID.Task_UpdateProgress, TaskId.WatchVideo);
  }
}
