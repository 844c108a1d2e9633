import { component, field, type GameTouchEvent, Label, Node, Sprite, tween, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { DuelHud } from '#game/module/duels/DuelHud';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { GameUtil } from '#game/util/GameUtil';
import type { KnifeWorld } from '../game/KnifeWorld';
import { RoundStatus } from '../game/RoundStatus';

/** Number of field units that are displayed as one metre. */
const FIELD_UNITS_PER_METER = 200;
/** Distance between a marker and the side of the screen. */
const MARKER_EDGE_MARGIN = 62;
/** Height of the areas at the top and bottom of the screen that are reserved for buttons. */
const BUTTON_AREA_HEIGHT = 300;
const KNIFE_TYPE_COUNT = 3;
/** Seconds after which the tutorial hand repeats its demonstration. */
const TUTORIAL_HAND_ANIMATION_SECONDS = 2.2;
/** Seconds between the start of the demonstration and the pull. */
const SECONDS_BEFORE_TUTORIAL_HAND_PULLS = 0.3;
const TUTORIAL_HAND_PULL_SECONDS = 0.9;
/** Offset from the fighter's feet to the middle of the tutorial hand. */
const TUTORIAL_HAND_OFFSET = { x: 20, y: 10 };

/**
 * Lets the player draw back the fighter's arm by dragging anywhere on the screen. Also displays the distance of
 * fighters who are outside the screen.
 */
@component('M30_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M30_FightUIView extends DuelHud {
  /** Toggles that choose another fighter. They are hidden in duels. */
  @field(Node) roles!: Node;
  /** Buttons that are only visible in the player's turn. */
  @field(Node) buttons!: Node;
  @field(Sprite) knife!: Sprite;
  @field(Node) roleMarker!: Node;
  @field(Node) enemyMarker!: Node;
  @field(Label) roleDistance!: Label;
  @field(Label) enemyDistance!: Label;
  /** How far the tutorial hand has pulled back the fighter's arm. */
  private readonly tutorialPullOffset = new Vec2();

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
    this.setSteeringHintVisible(isMyTurn && isNew);
    // Stop the usual animation of the hand, because here the hand follows the pull.
    tween(this.finger!).stopLast();
  }

  override onUpdate(): void {
    super.onUpdate();
    this.setTargetDis();
    if (this.finger!.parent!.active) this.demonstratePull();
  }

  setTargetDis(): void {
    const { mainRole, monster } = this.game!;
    this.updateOffscreenMarker(this.roleMarker, this.roleDistance, mainRole!);
    this.updateOffscreenMarker(this.enemyMarker, this.enemyDistance, monster!);
  }

  /** Displays a marker at the side of the screen if the fighter is beyond that side. */
  private updateOffscreenMarker(marker: Node, distance: Label, fighter: OrganismBase): void {
    const { width, height } = Manager.vo.designSize;
    const { x, y } = fighter.uiPosition;
    marker.active = fighter.isActive && Math.abs(x) > width / 2;
    if (!marker.active) return;
    const maxY = height / 2 - BUTTON_AREA_HEIGHT;
    marker.setPosition(Math.sign(x) * (width / 2 - MARKER_EDGE_MARGIN), GameUtil.clampf(y, -maxY, maxY));
    distance.string = formatStr('%d米', Math.round(Math.hypot(x, y) / FIELD_UNITS_PER_METER));
  }

  /** Lets the tutorial hand demonstrate the pull for a throw that hits. The fighter moves with the hand. */
  private demonstratePull(): void {
    const { gameTime, mainRole, miniGameCfg } = this.game!;
    const [[power, angle]] = miniGameCfg.hitPowAng!;
    const pullProgress = GameUtil.clampf(
      ((gameTime % TUTORIAL_HAND_ANIMATION_SECONDS) - SECONDS_BEFORE_TUTORIAL_HAND_PULLS) /
        TUTORIAL_HAND_PULL_SECONDS,
      0.1,
      1,
    );
    const pull = this.tutorialPullOffset.set(
      GameUtil.AngleAndLenToPos(-angle, power * pullProgress * pullProgress * (3 - 2 * pullProgress)),
    );
    const hand = this.finger!;
    hand.position = mainRole!.uiPosition
      .subSelf(hand.parent!.position)
      .addSelf(TUTORIAL_HAND_OFFSET)
      .addSelf(pull);
    mainRole!.previewThrow(Vec2.ZERO, pull);
  }

  protected override get isPlayerTurn(): boolean {
    return this.game?.bronMonsterMgr?.cutStaus === RoundStatus.MyRound;
  }

  protected override aim(touch: GameTouchEvent): void {
    this.setSteeringHintVisible(false);
    this.game!.mainRole!.onTouchMove(touch);
  }

  protected override shoot(): void {
    this.game!.mainRole!.onTouchEnd();
  }

  /** Click handler. "Lock" shows both fighters, and "bulletIndex" belongs to a hidden button. */
  override onBtn(_event: unknown, name: string): void {
    const { mainRole, monster } = this.game!;
    if (name === 'Lock') {
      this.game!.panToFighters(monster!, mainRole!);
    } else if (name === 'bulletIndex') {
      mainRole!.bulletIndex = (mainRole!.bulletIndex + 1) % KNIFE_TYPE_COUNT;
      const { res } = Cfg.BulletEffect.get(mainRole!.bulletID!)!;
      if (res) void Manager.loader.loadSpriteToSprit(res, this.knife, this.node);
    }
  }

  /** Called when the player selects one of the toggles in `roles`. */
  onClickToggle(_event: unknown, roleId: string): void {
    this.game!.mainRole!.changeRole(Number(roleId));
  }
}
