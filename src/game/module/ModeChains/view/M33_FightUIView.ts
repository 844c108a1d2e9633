import { component, field, type GameTouchEvent, Label, Node, ProgressBar, RichText, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { FightUIView } from '#game/module/fight/FightUIView';
import { Game } from '#game/module/fight/Game';
import { hideSteeringHint, showSteeringHint } from '#game/module/fight/ui/steeringHint';
import { offerCards } from '#game/module/fight/util/drops';
import { GuideStep } from '#game/vo/GuideStep';
import type { GoodsKey } from '#game/vo/knapsack/Inventory';
import type { ChapterWorld } from '../game/ChapterWorld';
import { PassType, poolType, RoundStatus } from '../game/enums';
import { getLevelTitle } from '../levelInfo';
import { addBossClouds, flyDragonBallsIntoSky, playCloudAnimation } from './bossTransition';
import { GoldMineBar } from './GoldMineBar';
import { SteerHint } from './SteerHint';
import { STEERING_HANDLERS } from './steeringHandlers';

/** Seconds for which all skills are disabled while the dragon makes its entrance. */
const DRAGON_ENTRANCE_SECONDS = 2;
/** Seconds until the card images are preloaded. By then, the first bullets have loaded. */
const CARD_PRELOAD_DELAY_SECONDS = 4;

/**
 * The HUD of a chapter. It displays the level, the boss's hit points and the collected goods. The player can steer by
 * touching any part of the screen.
 */
@component('M33_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M33_FightUIView extends FightUIView {
  protected override _viewBgm = SoundDefine.bgm_dragon;
  @field(Label) level!: Label;
  @field(RichText) diff!: RichText;
  /** Displays the hit points of the boss. The parent node contains the whole display. */
  @field(ProgressBar) progressBar!: ProgressBar;
  /** Contains an icon for each type of dragon ball. */
  @field(Node) packLayout!: Node;
  /** A hand that shows a new player how to move. The parent node also contains the explanation. */
  @field(Node) finger!: Node;
  @field(GoldMineBar) BoxBar!: GoldMineBar;
  /** Tells the player to tap in order to shoot. */
  @field(Node) shootHint!: Node;

  override get game(): ChapterWorld {
    return super.game as ChapterWorld;
  }

  get BossLifeBar(): ProgressBar {
    return this.progressBar;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Item_GoodsChange, this.onItem_GoodsChange, this);
    Notifier.changeListener(on, ListenID.Fight_GameRoundType, this.onFight_RoundState, this);
    Notifier.changeListener(on, ListenID.Fight_End, this.hideSteeringHint, this);
    this.changeToch(on);
  }

  changeToch(on: boolean): void {
    this.node
      .changeListener(on, 'touchstart', this.onTouchStart, this)
      .changeListener(on, 'touchmove', this.onTouchMove, this)
      .changeListener(on, 'touchend', this.onTouchEnd, this)
      .changeListener(on, 'touchcancel', this.onTouchEnd, this);
  }

  override setInfo(): void {
    const { game } = this;
    void this.showGameToast(3, '巨龙来袭');
    Manager.audio.playAudio(SoundDefine.sfx_dragonappear);
    game.canSkill = false;
    this.scheduleOnce(() => {
      game.canSkill = true;
    }, DRAGON_ENTRANCE_SECONDS);
    this.scheduleOnce(() => game.preloadFirstCardChoice(), CARD_PRELOAD_DELAY_SECONDS);
    this.showLevelInfo();
    this.progressBar.node.parent!.active = false;
    const isTapToShoot = game.passType === PassType.Breakout;
    if (!isTapToShoot && Manager.vo.userVo.guideIndex === GuideStep.FirstFight) this.showSteeringHint();
    else this.hideSteeringHint();
    this.steeringHint?.show(game);
    if (!isTapToShoot) return;
    this.shootHint.active = true;
    this.resetGoldMineBox();
  }

  private showLevelInfo(): void {
    const { miniGameCfg, curActivity, passType } = this.game;
    this.level.string = getLevelTitle(miniGameCfg);
    const { name: difficulty, colorStr } = GameSeting.getDiffDef(miniGameCfg.type);
    const lines = [formatStr('<outline color=black width=3>难度:<color=%s>%s</c>', colorStr, difficulty)];
    if (curActivity) lines.push(formatStr('通关屠龙第%d章后解锁', curActivity.unlockChapter));
    this.diff.text = `<b>${lines.join('<br/>')}</b>`;
    this.diff.node.active = passType !== PassType.Move && !!Manager.vo.switchVo.diffSelect;
  }

  private showSteeringHint(): void {
    Notifier.send(ListenID.Common_Guide_Close);
    showSteeringHint(this.finger);
  }

  private hideSteeringHint(): void {
    hideSteeringHint(this.finger);
  }

  /** Stops blocking touches, so that the player can steer anywhere on the screen. */
  override onShowFinish(): void {
    this.offTouch();
  }

  override onUpdate(): void {
    const { bronMonsterMgr, bossHp, bossMaxHp } = this.game;
    const isBossVisible = bossMaxHp > 0 && bronMonsterMgr?.cutStatus === RoundStatus.BATTLE;
    this.progressBar.node.parent!.setActive(isBossVisible);
    if (isBossVisible) this.progressBar.progress = bossHp / bossMaxHp;
  }

  /** Does nothing while the victory is being shown. Otherwise, the player could lose it by leaving the fight. */
  override pauseGame(): void {
    if (!this.game.bronMonsterMgr?.isVictoryShown) super.pauseGame();
  }

  private get steeringHint(): SteerHint | null {
    return this.game?.gameNode.getComponentInChildren(SteerHint) ?? null;
  }

  // ── Displaying collected goods

  onItem_GoodsChange(_bag?: string, item: GoodsKey = 0, count = 0): void {
    if (item === CurrencyConfigDefine.goldMine) void this.BoxBar.onGoldMineCountChange(this.game, count);
    else if (Cfg.CurrencyConfig.tryGet(item)[1]?.type === GameSeting.GoodsType.DragonBall)
      this.onDragonBallCollected();
  }

  private onDragonBallCollected(): void {
    offerCards({ type: poolType.DragonBall });
    this.packLayout.hideAllChildren();
    Object.values(this.game.knapsackMgr.list)
      .map(({ id }) => Cfg.CurrencyConfig.get(id)!)
      .filter(({ type }) => type === GameSeting.GoodsType.DragonBall)
      .forEach(({ icon }, i) => {
        const ball = this.packLayout.findOrAddChild(i);
        ball.setAttribute({ active: true, scale: 0.5 });
        void Manager.loader.loadSpriteToSprit(icon, ball.getComponent(Sprite)!, this.node);
      });
  }

  resetGoldMineBox(): void {
    this.BoxBar.chooseNextBox(this.game);
  }

  // ── Boss arrival

  onFight_RoundState(status: RoundStatus): void {
    const { game } = this;
    if (status !== RoundStatus.TRANSITIONAM) return;
    flyDragonBallsIntoSky(
      this.packLayout.children.filter(({ active }) => active),
      this.node,
    );
    this.scheduleOnce(() => playCloudAnimation(this.node), 1.5);
    this.scheduleOnce(() => this.newCloudAm(), 2);
    this.scheduleOnce(() => game.bronMonsterMgr?.changeGameStatus(RoundStatus.BOSSCOMEON), 3);
  }

  newCloudAm(): void {
    void addBossClouds(this.game);
  }

  // ── Steering the hero

  private get canSteer(): boolean {
    return this.game?.gameState === Game.State.START && this.game.mainRole?.isActive === true;
  }

  onTouchStart(event: GameTouchEvent): void {
    if (this.canSteer) STEERING_HANDLERS[this.game.passType].start?.(this.game, event);
  }

  onTouchMove(event: GameTouchEvent): void {
    if (this.canSteer) STEERING_HANDLERS[this.game.passType].move?.(this.game, event);
  }

  onTouchEnd(): void {
    this.hideSteeringHint();
    this.steeringHint?.hide();
    if (this.game) Game.tween(this.game.lineNode).to(0.2, { opacity: 0 }).start();
  }

  // ── Showing the damage panel

  /** Opens or closes the damage panel. The first tap loads the panel as the button's only child. */
  async onClickDamagePanel({ current: button }: GameTouchEvent): Promise<void> {
    const [panel] = button.children;
    if (panel) {
      panel.active = !panel.active;
      return;
    }
    const loaded = await Manager.loader.loadPrefab('ui/fight/DamagePanel');
    if (!button.isValid || button.childCount > 0) return loaded.destroy();
    // Place the panel below the button, which is at the right edge of the screen.
    const [board] = loaded.children;
    board.anchorY = 1;
    loaded.setPosition(button.width / 2 - board.width, -button.height / 2);
    loaded.parent = button;
  }
}
