import { component, field, Label, Node, Sprite, type TouchEvent, tween, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { DuelHud } from '#game/module/duels/DuelHud';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { GameUtil } from '#game/util/GameUtil';
import type { KnifeWorld } from '../game/KnifeWorld';
import { RoundStatus } from '../game/RoundStatus';

/** Of the distances. */
const METRE = 200;
/** From a marker's middle to the edge of the screen, and to where no other buttons are. */
const MARGIN = 62;
const FREE = 300;
const KNIVES = 3;
/** Seconds in which the hand shows the pull once, those before it begins, and those of the pull. */
const SHOW = 2.2;
const REST = 0.3;
const DRAW = 0.9;
/** From the thrower's feet to the middle of the hand that pulls him. */
const GRIP = { x: 20, y: 10 };

/** The whole screen draws the thrower's arm back. Shows how far away somebody is who isn't seen. */
@component('M30_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M30_FightUIView extends DuelHud {
  /** Toggles for another thrower: out of sight in duels. */
  @field(Node) roles!: Node;
  /** For the player's turn. */
  @field(Node) buttons!: Node;
  @field(Sprite) knife!: Sprite;
  @field(Node) roleMarker!: Node;
  @field(Node) enemyMarker!: Node;
  @field(Label) roleDistance!: Label;
  @field(Label) enemyDistance!: Label;
  /** How far the hand has pulled him, while it shows how. */
  private readonly pull = new Vec2();

  override get game(): KnifeWorld | null {
    return super.game as KnifeWorld | null;
  }

  override setInfo(): void {
    this.onGame_LoadFinish();
    this.onFight_GameRoundType(RoundStatus.NONE);
  }

  override onFight_GameRoundType(status: number): void {
    const isMyTurn = status === RoundStatus.MyRound;
    this.roles.active = false;
    this.buttons.active = isMyTurn;
    const isNew = this.isFirstLevel && this.game!.mainRole!.knifeController.fireNum === 0;
    this.teach(isMyTurn && isNew);
    // The hand doesn't swing: it pulls him.
    tween(this.finger!).stopLast();
  }

  override onUpdate(): void {
    super.onUpdate();
    this.setTargetDis();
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

  // ── The pull

  /** The hand pulls as it takes to hit, again and again, and the thrower does what it shows. */
  private followHand(): void {
    const { gameTime, mainRole, miniGameCfg } = this.game!;
    const [[power, angle]] = miniGameCfg.hitPowAng!;
    const drawn = GameUtil.clampf(((gameTime % SHOW) - REST) / DRAW, 0.1, 1);
    const pull = this.pull.set(GameUtil.AngleAndLenToPos(-angle, power * drawn * drawn * (3 - 2 * drawn)));
    const hand = this.finger!;
    hand.position = mainRole!.uiPosition.subSelf(hand.parent!.position).addSelf(GRIP).addSelf(pull);
    mainRole!.showPull(Vec2.ZERO, pull);
  }

  protected override get isMyTurn(): boolean {
    return this.game?.bronMonsterMgr?.cutStaus === RoundStatus.MyRound;
  }

  protected override aim(touch: TouchEvent): void {
    this.teach(false);
    this.game!.mainRole!.onTouchMove(touch);
  }

  protected override shoot(): void {
    this.game!.mainRole!.onTouchEnd();
  }

  // ── Buttons

  /** Click handler. */
  override onBtn(_event: unknown, name: string): void {
    const { mainRole, monster } = this.game!;
    if (name === 'Lock') {
      this.game!.lookAt(monster!, mainRole!);
    } else if (name === 'bulletIndex') {
      mainRole!.bulletIndex = (mainRole!.bulletIndex + 1) % KNIVES;
      const { res } = Cfg.BulletEffect.get(mainRole!.bulletID!)!;
      if (res) void Manager.loader.loadSpriteToSprit(res, this.knife, this.node);
    }
  }

  /** Check handler. */
  onClickToggle(_event: unknown, roleId: string): void {
    this.game!.mainRole!.changeRole(Number(roleId));
  }
}
