import { component, field, type GameTouchEvent, Node, type Point, Sprite } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { DuelHud } from '#game/module/duels/DuelHud';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import type { ReboundWorld } from '../game/ReboundWorld';
import { RoundStatus } from '../game/RoundStatus';

/** Distance from the centre of the hand image up to its fingertip. */
const FINGERTIP_OFFSET_Y = 40;
/** Seconds after which a touch isn't a tap. From then on, even the smallest movement of the finger aims. */
const MAX_TAP_SECONDS = 0.3;
const BULLET_ICON_PATH_PREFIX = 'img/ModeBulletsRebound/img_bullet';

/** Lets the player aim with a finger and shoot by lifting it. Also shows the number of shots left. */
@component('M32_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M32_FightUIView extends DuelHud {
  /** Holds an icon for each shot. The first child is the template. */
  @field(Node) shots!: Node;

  override get game(): ReboundWorld | null {
    return super.game as ReboundWorld | null;
  }

  protected override get isPlayerTurn(): boolean {
    return this.game?.status === RoundStatus.MyRound;
  }

  override setInfo(): void {
    super.setInfo();
    this.onGame_LoadFinish();
    this.onFight_GameRoundType();
  }

  override onUpdate(): void {
    super.onUpdate();
    if (this.isPlayerTurn && this.finger!.parent!.active) this.demonstrateAiming();
  }

  /**
   * Demonstrates how to aim. The tutorial hand moves below the opponent's feet, and the aiming line follows the hand
   * across the opponent.
   */
  private demonstrateAiming(): void {
    const { mainRole, monster } = this.game!;
    const hand = this.finger!;
    const { x, y } = hand.parent!;
    hand.y = monster!.node.y - 2 * FINGERTIP_OFFSET_Y - y;
    mainRole!.knifeController.showAimingLine(
      this.getAimingAngle({ x: x + hand.x, y: y + hand.y + FINGERTIP_OFFSET_Y }),
    );
  }

  private getAimingAngle(position: Point): number {
    return (GameUtil.GetAngle(this.game!.mainRole!.bodyPosition, position) + 90) % 360;
  }

  /** Updates the icons, because a shot may have been used. */
  override onFight_GameRoundType(): void {
    const { mainRole, miniGameCfg } = this.game!;
    const remainingShots = mainRole?.knifeController.bulletNum ?? 0;
    const { children } = this.shots;
    for (let i = 0; i < (miniGameCfg.bullet ?? 0); i++) {
      const slot = children[i] ?? this.shots.addChild(children[0].copy());
      const image = BULLET_ICON_PATH_PREFIX + (remainingShots > i ? 1 : 0);
      void Manager.loader.loadSpriteToSprit(image, slot.getComponent(Sprite)!, this.node);
    }
  }

  override onTouchStart(touch: GameTouchEvent): void {
    super.onTouchStart(touch);
    this.unschedule(this.startAiming);
    if (this.isPlayerTurn) this.scheduleOnce(this.startAiming, MAX_TAP_SECONDS);
  }

  private readonly startAiming = (): void => {
    this.isAiming = true;
  };

  protected override aim({ location }: GameTouchEvent): void {
    this.setSteeringHintVisible(false);
    this.game!.aim(this.getAimingAngle(Game.touchToGamePos(location)));
  }

  protected override shoot(): void {
    this.game!.shoot();
  }
}
