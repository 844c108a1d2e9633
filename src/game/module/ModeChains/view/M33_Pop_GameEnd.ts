import { component, field, Label, Node, ProgressBar, Sprite, type TouchEvent, tween, Vec2 } from '#engine';
import { ShareButton } from '#game/component/UI/ShareButton';
import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { shareLeftFor, videoToShareScene } from '#game/module/ad/videoToShare';
import { Game } from '#game/module/fight/Game';
import { iconOf } from '#game/module/item/rewards';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { Reward } from '#game/vo/Reward';
import type { ChainsWorld } from '../game/ChainsWorld';

export interface ResultParam {
  isWin?: boolean;
  cfg: Readonly<BagModeLvRow>;
  /** From 0 to 1; a sweep has none. */
  progress?: number;
  /** The player has them already: they are only shown. */
  paid: Reward[];
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeChains/M33_Pop_GameEnd': M33_Pop_GameEnd;
  }
}

const WON = { banner: 'img/common/img_slbt', art: 'img/ModeChains/ui/img_sl', title: '恭喜过关' };
const LOST = { banner: 'img/common/img_sbbt', art: 'img/ModeChains/ui/img_sb', title: '挑战失败' };
/** What a result shows of these rewards beside its prefab. */
export const picturesFor = (rewards: Reward[]): string[] => [
  ...[WON, LOST].flatMap(({ banner, art }) => [banner, art]),
  ...rewards.flatMap((reward) => [iconOf(reward), blockOf(reward)]),
];
const blockOf = ({ rarity = 0 }: Reward): string => GameSeting.getRarity(rarity).blockImg;

/** Levels from this type on are challenges: each costs one of the day's tries. */
const CHALLENGE = 10;

const SLOTS_IN_A_ROW = 5;
const SLOT_STEP = 122;
/** The fewer rows there are, and the fewer slots side by side, the larger they are. */
const sizeOf = (rows: number, inARow: number): number => {
  if (inARow === SLOTS_IN_A_ROW) return 1;
  return rows === 1 ? 1.25 : 1.12;
};
/** Above them, where the picture stands. */
const FROM = { x: 0, y: 300 };
/** Seconds until the pop-up stands and its bar fills. */
const ENTRANCE = 0.3;
const COUNT_SECONDS = 0.8;
/** Seconds until a single reward has come and was looked at. */
const REWARDS_SEEN = 1.2;

/** Shows what a chapter, or a sweep in the lobby, has brought, and leads on. */
@component('M33_Pop_GameEnd')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M33_Pop_GameEnd extends Pop<ResultParam> {
  /** Banner and picture. */
  @field([Sprite]) imgArr: Sprite[] = [];
  /** Behind the winner. */
  @field(Node) feast!: Node;
  /** At the far end of a loser's progress. */
  @field(Node) quarry!: Node;
  /** Holds a slot for each reward. */
  @field(Node) rewards!: Node;
  @field(ProgressBar) progressBar!: ProgressBar;
  /** The progress in percent. */
  @field(Label) num!: Label;
  /** The ways on, of which the fitting ones are shown. */
  @field(Node) buttons!: Node;
  @field(Node) damage!: Node;

  nextCfg: Readonly<BagModeLvRow> | undefined;
  private damagePanel: Node | null = null;

  get game(): ChainsWorld | null {
    return Game.mgr as ChainsWorld | null;
  }

  /** What bar and label show, from 0 to 1. */
  get progress(): number {
    return this.progressBar.progress;
  }

  set progress(share: number) {
    this.progressBar.progress = share;
    this.num.string = `${Math.floor(100 * share)}%`;
  }

  override setInfo(): void {
    const { isWin = false, cfg, progress = 1, paid } = this.param;
    this.nextCfg = Cfg.BagModeLv.find({ lvid: Manager.leveMgr.CurChallengeLv });

    this.showResult(isWin);
    this.showButtons(cfg, isWin);
    this.showProgress(progress);
    this.showRewards(paid);
  }

  /** Click handler of the ways on. */
  override onBtn(_event: unknown, name: string): void {
    const { nextCfg } = this;
    if (name === 'Replay') Game.payStamina(() => this.goOn(() => Notifier.send(ListenID.Game_Replay)));
    if (name === 'NextLevel' && nextCfg) {
      const args = MVC.openArgs().setParam({ id: nextCfg.lvid });
      Game.payStamina(() => this.goOn(() => Notifier.send(ListenID.Game_NextLV, args)));
    }
    if (name === 'BackToMain') {
      // What still waits behind this view is told in the lobby.
      Notifier.send(ListenID.Fight_BackToMain);
      this.close();
    }
  }

  /** Shows what each of the hero's skills has done, and hides it again. */
  async onClickDamagePanel({ current: button }: TouchEvent): Promise<void> {
    if (this.damagePanel) {
      this.damagePanel.active = !this.damagePanel.active;
      return;
    }
    const panel = await Manager.loader.loadPrefab('ui/fight/DamagePanel');
    if (!button.isValid || this.damagePanel) return panel.destroy();
    this.damagePanel = panel;
    panel.setAttribute({ parent: button, scale: 1.5 });
    const [board] = panel.children;
    // Over a fight one may see through it, but not over a list.
    void Manager.loader.loadSpriteToSprit('img/kit/well', board.getComponent(Sprite)!, this.node);
    // In the screen's middle; the button itself is still pressed, and smaller than it will be.
    const half = (board.width * panel.scale) / 2;
    panel.setPosition(-half - button.x, -button.y);
  }

  override onClickFrame(): void {
    this.damagePanel?.setActive(false);
  }

  /** Once a day, somebody who has seen a little of the game is asked to follow it. */
  override onHideFinish(): void {
    super.onHideFinish();
    const { userVo, switchVo } = Manager.vo;
    if (!userVo.dailyData.isSubscribePop || Manager.leveMgr.CurChallengeLv < switchVo.subscriptionLv) return;
    userVo.dailyData.isSubscribePop = false;
    Manager.vo.saveUserData();
    Notifier.send(ListenID.Platform_checkFeedSubscribeStatus);
  }

  setItemInfo(reward: Reward, slot: Node): void {
    const show = (path: string, name: string): void =>
      void Manager.loader.loadSpriteToSprit(path, slot.getComByPath(Sprite, name)!, this.node);
    show(iconOf(reward), 'icon');
    show(blockOf(reward), 'bg');
    slot.getComByPath(Label, 'val')!.string = reward.num;
    slot.getChildByPath('icon/fragments')!.setActive(reward.type === GameSeting.GoodsType.Fragment);
    const { light } = GameSeting.getRarity(reward.rarity ?? 0);
    const aura = slot.getChildByName('aura')!.setActive(!!light);
    if (light) aura.color = light;
  }

  private goOn(go: () => void): void {
    this.game?.cleanRewardView();
    go();
    this.close();
  }

  private showResult(isWin: boolean): void {
    const { banner, art, title } = isWin ? WON : LOST;
    [banner, art].forEach((path, i) => {
      void Manager.loader.loadSpriteToSprit(path, this.imgArr[i], this.node);
    });
    this.labelArr[0].string = title;
    this.feast.setActive(isWin);
    this.quarry.setActive(!isWin);
    Manager.audio.playAudio(isWin ? SoundDefine.gamewin : SoundDefine.gamefail);
  }

  private showButtons({ type }: BagModeLvRow, isWin: boolean): void {
    const { buttons, game, nextCfg } = this;
    const { fightStamina } = Manager.vo.switchVo;
    buttons.hideAllChildren().setActive(game !== null && type < CHALLENGE);
    this.damage.setActive(game !== null);
    const isNextNew = !!nextCfg && !Manager.leveMgr.checkLvIsPass(nextCfg.lvid);
    buttons.getChildByName(isWin && isNextNew ? 'btn_next' : 'btn_playagain')!.setActive(true);
    for (const cost of this.labelArr.slice(1)) cost.string = `-${fightStamina}`;

    const share = shareLeftFor(isWin ? videoToShareScene.GameWin : videoToShareScene.GameFail);
    if (share === undefined) return;
    const button = buttons.getChildByName('btn_Share')!.setActive(true);
    button.getComponent(ShareButton)!.shareID = share;
    button.getComByPath(Label, 'Label')!.string = isWin ? '炫耀一下' : '求助好友';
  }

  /** A sweep has none. */
  private showProgress(progress: number): void {
    this.progressBar.node.parent!.setActive(this.game !== null);
    this.progress = 0;
    tween(this).stopLast().delay(ENTRANCE).to(COUNT_SECONDS, { progress }, { easing: 'sineOut' }).start();
  }

  /** They fly in from the picture, one after the other. */
  private showRewards(paid: Reward[]): void {
    const { rewards } = this;
    const shown = paid.filter(({ num }) => num > 0);
    rewards.hideAllChildren();
    const rows = Math.ceil(shown.length / SLOTS_IN_A_ROW);
    // Rows of one length, as far as that goes.
    const inARow = Math.ceil(shown.length / rows);
    const size = sizeOf(rows, inARow);
    rewards.height = rows * SLOT_STEP * size;
    shown.forEach((reward, i) => {
      const slot = rewards.findOrAddChild(i).setActive(true);
      this.setItemInfo(reward, slot);
      const position = placeOf(i, shown.length, inARow).mulSelf(size * SLOT_STEP);
      slot.setAttribute({ position: FROM, scale: 0 });
      tween(slot)
        .delay(0.1 * i)
        .call(() => Manager.audio.playAudio(SoundDefine.reward))
        .to(0.3, { position, scale: size }, { easing: 'backOut' })
        .start();
    });
    this.scheduleOnce(() => UIManager.leaveQueue(this.assetPath), REWARDS_SEEN + 0.1 * shown.length);
  }
}

/** In rows that are filled one after the other, each in the middle; counted in slots. */
function placeOf(index: number, count: number, inARow: number): Vec2 {
  const row = Math.floor(index / inARow);
  const inRow = Math.min(inARow, count - row * inARow);
  return new Vec2((index % inARow) - (inRow - 1) / 2, (Math.ceil(count / inARow) - 1) / 2 - row);
}
