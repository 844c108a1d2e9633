import { GameSeting } from '#game/GameSeting';
import type { AimingMonster } from '#game/module/duels/AimingMonster';
import type { DuelRole } from '#game/module/duels/DuelRole';
import type { Bullet_Arrow } from '#game/module/fight/Bullet/Bullet_Arrow';
import { MAX_THROW_POWER, type Throw } from '#game/module/fight/Bullet/knifeFlight';
import { GameUtil } from '#game/util/GameUtil';
import { AimArc } from './AimArc';
import type { KnifeWorld } from './KnifeWorld';

const MIN_THROW_POWER = 10;
const KNIFE_LIFETIME_SECONDS = 5;
/** Seconds for which a new knife can't hit anything, because it is still leaving the hand. */
const KNIFE_COLLIDER_DELAY_SECONDS = 0.3;

/** Aims and throws for one of the two fighters. */
export class KnifeController extends GameSeting.CompBase {
  fireNum = 0;
  /**
   * The direction of the fighter's pull, and the power of the throw. The knife flies in the opposite direction. The
   * value is kept from turn to turn.
   */
  private currentThrow: Throw | undefined;

  constructor(readonly ower: DuelRole | AimingMonster) {
    super();
  }

  get aimData(): Throw | undefined {
    return this.currentThrow;
  }

  set aimData(aim: Throw) {
    this.currentThrow = this.previewThrow(aim);
  }

  /** Displays the flight of a knife with this aim. Returns the aim with its power clamped to the possible range. */
  previewThrow({ angle, power }: Throw): Throw {
    const aim = { angle, power: GameUtil.clampf(power, MIN_THROW_POWER, MAX_THROW_POWER) };
    const { ower } = this;
    const { line } = ower;
    if (!line.active) ower.setAnimation('aim');
    line.active = true;
    line.position = ower.bodyPosition.subSelf(ower.position);
    line.getComponent(AimArc)!.show(reverseThrow(aim), this.speed);
    return aim;
  }

  private get speed(): number {
    return this.ower.property!.cut.speed;
  }

  fire(delay = 0): void {
    const { ower } = this;
    const world = ower.game as KnifeWorld;
    ower.hideLine();
    this.fireNum++;
    ower.mySkeleton?.playQueue(['attack', 'idle']);
    world.startKnifeFlight();
    ower.delayByGame(() => void this.throwKnife(world), delay);
  }

  private async throwKnife(world: KnifeWorld): Promise<void> {
    const { firstSkill, bulletID: bulletId } = this.ower;
    const vo = firstSkill!.getBulletVo({
      bulletId,
      lifeTime: KNIFE_LIFETIME_SECONDS,
      speed: this.speed,
      crossNum: 1,
    });
    const knife = (await world.spawnBullet(vo.bulletPath, vo)) as Bullet_Arrow;
    knife.set(reverseThrow(this.currentThrow!));
    knife.collider!.setActive(false);
    knife.delayByGame(() => knife.collider!.setActive(true), KNIFE_COLLIDER_DELAY_SECONDS);
    world.followKnife(knife);
  }
}

const reverseThrow = ({ angle, power }: Throw): Throw => ({ angle: (angle + 180) % 360, power });
