import { component, Vec2 } from '#engine';
import type { Bullet_Laser } from '#game/module/fight/Bullet/Bullet_Laser';
import type { Bullet_Ligature } from '#game/module/fight/Bullet/Bullet_Ligature';
import { BulletVoPool } from '#game/module/fight/Bullet/BulletVoPool';
import type { LaserRadiationBullet } from '#game/module/fight/Bullet/LaserRadiationBullet';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import { BaseSkill } from '../BaseSkill';
import { angleTo } from '../spread';
import type { Trigger } from '../TriggerData';
import { placesOf, type Target } from '../targets';
import { CLEAR } from './fadeIn';

/** Rays that the owner holds. */
@component('Skill_LaserRadiation')
export class Skill_LaserRadiation extends BaseSkill {
  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    const places = placesOf(targets);
    this.inTurn(places.length, (k) => {
      const angle = angleTo(this.launchPoint, places[k]);
      void this.shoot({}, { angle }).then((beam) => {
        const ray = beam as LaserRadiationBullet;
        ray.offset.set(this.mgr.launchPoint);
        ray.set(this.getOwner());
      });
    });
  }
}

/** A ray on the strongest one in reach, which leaps on from there. */
@component('Skill_LaserAnacampsis')
export class Skill_LaserAnacampsis extends BaseSkill {
  override get targetList(): OrganismBase[] {
    const [first, ...others] = this.game.LatticeElementMap.seek(this.getOwner(), this.dis);
    return first ? [others.reduce((best, other) => (other.curHp > best.curHp ? other : best), first)] : [];
  }

  override excute([target]: readonly OrganismBase[]): void {
    super.excute([target]);
    const { dur, barrageNum } = this.cutVo;
    const link = { startTarget: this.getOwner(), endTarget: target, firstTarget: target };
    void this.shoot({ lifeTime: dur }, CLEAR).then((beam) =>
      (beam as Bullet_Laser).set({ ...link, canAnsNum: barrageNum - 1 }),
    );
  }
}

/** Ties fighters together with rays. */
@component('Skill_Ligature')
export class Skill_Ligature extends BaseSkill {
  override excute(targets: readonly OrganismBase[]): void {
    super.excute(targets);
    const owner = this.getOwner();
    const ends = [...targets];
    this.inTurn(ends.length, (k) => this.fire({ pos: owner.position, start: owner, end: ends[k] }));
  }

  /** Without an end it finds one near its start. */
  override fire({ start = this.getOwner(), end }: Trigger): void {
    const vo = this.getBulletVo({ lifeTime: this.cutVo.dur, startPos: start.position });
    const last =
      end ??
      GameUtil.randomArr(
        this.game.LatticeElementMap.seekByPos({
          pos: start.position,
          radius: this.dis,
          targetCamp: vo.atkCamp,
          ignoreID: [start.ID],
        }),
      );
    if (!last) {
      BulletVoPool.despawn(vo);
      return;
    }
    const values = { ...CLEAR, angle: angleTo(start.position, last.position) };
    void this.game
      .spawnBullet(vo.bulletPath, vo, values)
      .then((beam) => (beam as Bullet_Ligature).setTarget(start, last));
  }
}

/** Half the width and the height of the field around the owner, as parts of the screen. */
const WIDE = 0.4;
const BAND = 200;

/** Rays from all around the owner at those in reach. */
@component('Skill_LaserRadiationGuard')
export class Skill_LaserRadiationGuard extends BaseSkill {
  override get targetList(): OrganismBase[] {
    return GameUtil.getRandomInArray(this.inReach(), this.cutVo.barrageNum);
  }

  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    const places = placesOf(targets);
    this.inTurn(places.length, (k) => {
      const startPos = this.placeAround();
      const angle = angleTo(startPos, places[k]);
      void this.shoot({ startPos, lifeTime: this.cutVo.dur, speed: 0 }, { angle }).then((beam) =>
        (beam as LaserRadiationBullet).set(null),
      );
    });
  }

  private placeAround(): Vec2 {
    const { width, height } = GameUtil.getRealDesignSize();
    const far = WIDE * height;
    const side = Game.random(0, 1) < 0.5 ? -1 : 1;
    const { x, y } = this.getOwner().position;
    return new Vec2(x + Game.random(-WIDE, WIDE) * width, y + side * Game.random(far - BAND, far));
  }
}
