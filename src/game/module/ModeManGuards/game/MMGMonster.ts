import { component, field, Node } from '#engine';
import { DuelMonster } from '#game/module/duels/DuelMonster';
import { Game } from '#game/module/fight/Game';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { aimGunman, type Gunman, type RotateData } from './Gunman';
import { KnifeController } from './KnifeController';

/** Seconds from a hit until the gunman flies off the screen. */
const FLY_OFF_SCREEN_DELAY_SECONDS = 0.5;

/** An enemy gunman, who turns with the player's finger and dies from any hit. */
@component('MMGMonster')
export class MMGMonster extends DuelMonster implements Gunman {
  override colliderScaleSet = { w: 0.6, h: 0.85 };
  /** Marks the gunman as a target. */
  @field(Node) mark!: Node;
  nodeTag = 0;
  knifeController = new KnifeController(this);
  private rotateData: RotateData = { startAngle: 0, rotateDirection: 1 };

  override init(): void {
    super.init();
    this.mark.active = true;
    this.knifeController = new KnifeController(this);
  }

  setRotateData(data: RotateData): void {
    this.rotateData = data;
  }

  setLine(angle: number): void {
    aimGunman(this, this.rotateData, angle);
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    this.curHp = 0;
    return super.behit(hurt);
  }

  override toDead(hurt?: Hurt.Data): void {
    if (this.isDead) return;
    this.isDead = true;
    this.mark.active = false;
    this.mySkeleton?.playQueue(['hit', 'idle']);
    hurt?.owner?.onKill(this.monCfg);
    const { ID } = this;
    Game.timerOnce(() => {
      if (this.ID === ID) this.flyOffScreen();
    }, FLY_OFF_SCREEN_DELAY_SECONDS);
  }
}
