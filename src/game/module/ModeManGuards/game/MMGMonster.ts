import { component, field, Node, tween } from '#engine';
import { Monster } from '#game/module/fight/entity/Monster';
import { Game } from '#game/module/fight/Game';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { aim, type Gunman, type RotateData } from './Gunman';
import { KnifeController } from './KnifeController';

/** Seconds from the hit until he flies off the screen. */
const FALL_DELAY = 0.5;

/** An enemy gunman: he never moves, turns with the player's finger, and dies of any hit. */
@component('MMGMonster')
export class MMGMonster extends Monster implements Gunman {
  @field(Node) line!: Node;
  override colliderScaleSet = { w: 0.6, h: 0.85 };
  override removeTime = 1.2;
  nodeTag = 0;
  knifeController = new KnifeController(this);
  private rotateData: RotateData = { startAngle: 0, rotateDirection: 1 };

  override registerState(): void {}
  override toIdle(): void {}
  override toBeHit(): void {}

  override init(): void {
    super.init();
    const [skill] = this.monCfg.skill ?? [];
    if (skill) this.addSkill(skill, false);
    this.node.angle = 0;
    this.knifeController = new KnifeController(this);
    this.hideLine();
    this.setAnimation('idle', true);
  }

  protected override onLook(): void {
    super.onLook();
    this.setAnimation('idle', true);
  }

  setRotateData(data: RotateData): void {
    this.rotateData = data;
  }

  setLine(angle: number): void {
    aim(this, this.rotateData, angle);
  }

  hideLine(): void {
    this.line.active = false;
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    this.curHp = 0;
    return super.behit(hurt);
  }

  override toDead(hurt?: Hurt.Data): void {
    if (this.isDead) return;
    this.isDead = true;
    this.mySkeleton?.playQueue(['hit', 'idle']);
    hurt?.owner?.onKill(this.monCfg);
    const { ID } = this;
    Game.timerOnce(() => {
      if (this.ID === ID) this.flyOff();
    }, FALL_DELAY);
  }

  private flyOff(): void {
    const { x, y } = this.node;
    void this.game?.showEntityDieEffect(2, { x, y, scale: this.monCfg.Scale });
    tween(this.node).to(0.1, { angle: -30 }).start();
    tween(this.node).bezierBy(0.4, { x: 400, y: 300 }, { x: 400, y: 300 }, { x: 800, y: 0 }).start();
  }
}
