import { component, field, Node, type Point, Sprite, type TouchEvent } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { DuelHud } from '#game/module/duels/DuelHud';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import type { ReboundWorld } from '../game/ReboundWorld';
import { RoundStatus } from '../game/RoundStatus';

/** Of the hand's finger, above its middle. */
const TIP = 40;
const SHOT = 'img/ModeBulletsRebound/img_bullet';

/** Aims at the finger, and shoots when it leaves; shows the shots left. */
@component('M32_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M32_FightUIView extends DuelHud {
  /** Its first child is the template of a shot. */
  @field(Node) shots!: Node;

  override get game(): ReboundWorld | null {
    return super.game as ReboundWorld | null;
  }

  protected override get isMyTurn(): boolean {
    return this.game?.status === RoundStatus.MyRound;
  }

  override setInfo(): void {
    super.setInfo();
    this.onGame_LoadFinish();
    this.onFight_GameRoundType();
  }

  override onUpdate(): void {
    super.onUpdate();
    if (this.isMyTurn && this.finger!.parent!.active) this.followHand();
  }

  /** The hand passes below the opponent's feet, and the line of aim goes with it: over him. */
  private followHand(): void {
    const { mainRole, monster } = this.game!;
    const hand = this.finger!;
    const { x, y } = hand.parent!;
    hand.y = monster!.node.y - 2 * TIP - y;
    mainRole!.knifeController.point(this.angleTo({ x: x + hand.x, y: y + hand.y + TIP }));
  }

  private angleTo(place: Point): number {
    return (GameUtil.GetAngle(this.game!.mainRole!.bodyPosition, place) + 90) % 360;
  }

  /** A shot may have gone. */
  override onFight_GameRoundType(): void {
    const { mainRole, miniGameCfg } = this.game!;
    const left = mainRole?.knifeController.bulletNum ?? 0;
    const { children } = this.shots;
    for (let i = 0; i < (miniGameCfg.bullet ?? 0); i++) {
      const slot = children[i] ?? this.shots.addChild(children[0].copy());
      const picture = SHOT + (left > i ? 1 : 0);
      void Manager.loader.loadSpriteToSprit(picture, slot.getComponent(Sprite)!, this.node);
    }
  }

  protected override aim({ location }: TouchEvent): void {
    this.teach(false);
    this.game!.aim(this.angleTo(Game.touchToGamePos(location)));
  }

  protected override shoot(): void {
    this.game!.release();
  }
}
