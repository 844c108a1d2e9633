import { GameSeting } from '#game/GameSeting';
import type { AimingMonster } from '#game/module/duels/AimingMonster';
import type { DuelRole } from '#game/module/duels/DuelRole';
import { FULL_POWER, type Throw } from '#game/module/fight/Bullet/arrowFlight';
import type { Bullet_Arrow } from '#game/module/fight/Bullet/Bullet_Arrow';
import { GameUtil } from '#game/util/GameUtil';
import { AimArc } from './AimArc';
import type { KnifeWorld } from './KnifeWorld';

const LEAST_POWER = 10;
/** Seconds that a knife may fly. */
const LIFE = 5;
/** The hand lets go of it first. */
const HARMLESS = 0.3;

/** Aims and throws for one of the two. */
export class KnifeController extends GameSeting.CompBase {
  fireNum = 0;
  /** Where the arm was drawn back to, which is away from where the knife flies. It stays from turn to turn. */
  private _aimData: Throw | undefined;

  constructor(readonly ower: DuelRole | AimingMonster) {
    super();
  }

  get aimData(): Throw | undefined {
    return this._aimData;
  }

  set aimData(aim: Throw) {
    this._aimData = this.showAim(aim);
  }

  /** Shows the way that such a knife would take. */
  showAim({ angle, power }: Throw): Throw {
    const aim = { angle, power: GameUtil.clampf(power, LEAST_POWER, FULL_POWER) };
    const { ower } = this;
    const { line } = ower;
    if (!line.active) ower.setAnimation('aim');
    line.active = true;
    line.position = ower.bodyPosition.subSelf(ower.position);
    line.getComponent(AimArc)!.show(flightOf(aim), this.speed);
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
    world.beginFlight();
    ower.delayByGame(() => void this.throwKnife(world), delay);
  }

  private async throwKnife(world: KnifeWorld): Promise<void> {
    const { firstSkill, bulletID: bulletId } = this.ower;
    const vo = firstSkill!.getBulletVo({ bulletId, lifeTime: LIFE, speed: this.speed, crossNum: 1 });
    const knife = (await world.spawnBullet(vo.bulletPath, vo)) as Bullet_Arrow;
    knife.set(flightOf(this._aimData!));
    knife.collider!.setActive(false);
    knife.delayByGame(() => knife.collider!.setActive(true), HARMLESS);
    world.follow(knife);
  }
}

const flightOf = ({ angle, power }: Throw): Throw => ({ angle: (angle + 180) % 360, power });
