import { component, field, Label, Node, ProgressBar, Sprite, type TouchEvent, tween, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import { hideHand } from '#game/module/fight/ui/steeringHand';
import { LevelHud } from '#game/module/smallModes/LevelHud';
import { GameUtil } from '#game/util/GameUtil';
import type { KnifeWorld } from '../game/KnifeWorld';
import { RoundStatus } from '../game/RoundStatus';

/** Of the distances. */
const METRE = 200;
/** From a marker's middle to the edge of the screen, and to where no other buttons are. */
const MARGIN = 62;
const FREE = 300;
/** Seconds for which the player looks at his opponent. */
const LOOK = 2;
const KNIVES = 3;
/** From the thrower's feet to the middle of the hand that pulls him. */
const GRIP = { x: 20, y: 10 };

/** The whole screen draws the thrower's arm back. Shows both lives, and how far away somebody is who isn't seen. */
@component('M30_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M30_FightUIView extends LevelHud {
  /** Toggles for another thrower: out of sight in duels. */
  @field(Node) roles!: Node;
  /** For the player's turn. */
  @field(Node) buttons!: Node;
  @field(Sprite) knife!: Sprite;
  @field(ProgressBar) roleBar!: ProgressBar;
  @field(ProgressBar) enemyBar!: ProgressBar;
  /** In the bar, and in the marker. */
  @field([Sprite]) roleIcon: Sprite[] = [];
  @field([Sprite]) enemyIcon: Sprite[] = [];
  @field(Node) roleMarker!: Node;
  @field(Node) enemyMarker!: Node;
  @field(Label) roleDistance!: Label;
  @field(Label) enemyDistance!: Label;
  /** How far the hand has pulled him, while it shows how. */
  private readonly pull = new Vec2();

  override get game(): KnifeWorld | null {
    return super.game as KnifeWorld | null;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_GameRoundType, this.onFight_GameRoundType, this);
    this.node.changeListener(on, 'touchend', this.onTouchEnd, this);
    this.node.changeListener(on, 'touchcancel', this.onTouchEnd, this);
  }

  override setInfo(): void {
    const { mainRole, monster } = this.game!;
    const icons = [
      [mainRole!.myData!.icon, this.roleIcon],
      [monster!.monCfg.icon, this.enemyIcon],
    ] as const;
    for (const [icon, sprites] of icons) {
      for (const sprite of sprites) void Manager.loader.loadSpriteToSprit(icon!, sprite, this.node);
    }
    this.onFight_GameRoundType(RoundStatus.NONE);
  }

  onFight_GameRoundType(status: number): void {
    const isMyTurn = status === RoundStatus.MyRound;
    this.roles.active = false;
    this.buttons.active = isMyTurn;
    if (isMyTurn && this.isFirstLevel && this.game!.mainRole!.knifeController.fireNum === 0) this.showPull();
    else hideHand(this.finger!);
  }

  /** In each frame of the fight. */
  override onUpdate(): void {
    this.setTargetDis();
    this.updateProgress();
    if (this.finger!.parent!.active) this.followHand();
  }

  setTargetDis(): void {
    const { mainRole, monster } = this.game!;
    this.point(this.roleMarker, this.roleDistance, mainRole!);
    this.point(this.enemyMarker, this.enemyDistance, monster!);
  }

  /** At the edge beyond which he is. */
  private point(marker: Node, distance: Label, fighter: OrganismBase): void {
    const { width, height } = Manager.vo.designSize;
    const { x, y } = fighter.uiPosition;
    marker.active = fighter.isActive && Math.abs(x) > width / 2;
    if (!marker.active) return;
    const top = height / 2 - FREE;
    marker.setPosition(Math.sign(x) * (width / 2 - MARGIN), GameUtil.clampf(y, -top, top));
    distance.string = formatStr('%d米', Math.round(Math.hypot(x, y) / METRE));
  }

  updateProgress(): void {
    const { mainRole, monster } = this.game!;
    this.roleBar.progress = Math.max(0, mainRole!.curHpProgress);
    this.enemyBar.progress = Math.max(0, monster!.curHpProgress);
  }

  // ── The pull

  /** The hand pulls as it takes to hit. */
  private showPull(): void {
    const { hitPowAng } = this.game!.miniGameCfg;
    const [[power, angle]] = hitPowAng!;
    const { x, y } = GameUtil.AngleAndLenToPos(-angle, power);
    const hand = this.finger!;
    hand.parent!.active = true;
    tween(this.pull)
      .stopLast()
      .set({ x: 0, y: 0 })
      .delay(0.3)
      .to(0.9, { x, y }, { easing: 'sineInOut' })
      .delay(1)
      .union()
      .repeatForever()
      .start();
  }

  /** The thrower does what it shows. */
  private followHand(): void {
    const { pull } = this;
    const hand = this.finger!;
    const { mainRole } = this.game!;
    hand.position = mainRole!.uiPosition.subSelf(hand.parent!.position).addSelf(GRIP).addSelf(pull);
    mainRole!.showPull(Vec2.ZERO, pull);
  }

  override onTouchMove(touch: TouchEvent): void {
    if (this.game?.bronMonsterMgr?.cutStaus === RoundStatus.MyRound) hideHand(this.finger!);
    this.game?.mainRole?.onTouchMove(touch);
  }

  onTouchEnd(): void {
    this.game?.mainRole?.onTouchEnd();
  }

  // ── Buttons

  /** Click handler. */
  override onBtn(_event: unknown, name: string): void {
    const { mainRole, monster } = this.game!;
    if (name === 'Lock') {
      this.game!.lookAt(monster!);
      Game.timerOnce(() => this.lookBack(), LOOK);
    } else if (name === 'bulletIndex') {
      mainRole!.bulletIndex = (mainRole!.bulletIndex + 1) % KNIVES;
      const { res } = Cfg.BulletEffect.get(mainRole!.bulletID!)!;
      if (res) void Manager.loader.loadSpriteToSprit(res, this.knife, this.node);
    }
  }

  private lookBack(): void {
    const { bronMonsterMgr, mainRole } = this.game!;
    if (bronMonsterMgr!.cutStaus === RoundStatus.MyRound) this.game!.lookAt(mainRole!);
  }

  /** Check handler. */
  onClickToggle(_event: unknown, roleId: string): void {
    this.game!.mainRole!.changeRole(Number(roleId));
  }
}
