import { registerClass, Vec2 } from '#engine';
import { Manager } from '#game/manager/Manager';
import type { Bullet_LigaturePonit } from '#game/module/fight/Bullet/Bullet_LigaturePonit';
import { Game } from '#game/module/fight/Game';
import { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import type { PositionedTrigger } from '#game/module/fight/skill/TriggerData';
import type { SkillTarget } from '#game/module/fight/skill/targets';

/** Horizontal distance between the launch point and the start of a ray. */
const RAY_START_OFFSET_X = 100;
/**
 * Lifetime of a ray in seconds. It only has to be longer than the ray's sweep over the ground, because the ray is
 * removed when the sweep ends.
 */
const RAY_LIFETIME_SECONDS = 99;

/** The divine dragon's laser. Its rays reach down and sweep over the ground. */
export class Skill_MCDragonRay extends BaseSkill {
  override excute(targets?: SkillTarget[]): void {
    super.excute(targets);
    const { barrageNum, barrageCd } = this.cutVo;
    for (let ray = 0; ray < barrageNum; ray++) {
      const fire = () => {
        const { x, y } = this.launchPoint;
        this.fire({ pos: new Vec2(x + (ray === 0 ? -RAY_START_OFFSET_X : RAY_START_OFFSET_X), y) });
      };
      this.getOwner().delayByGame(fire, barrageCd * ray);
    }
  }

  override fire({ pos }: PositionedTrigger): void {
    void this.sweepRay(pos.clone(), pos.clone());
  }

  private async sweepRay(start: Vec2, end: Vec2): Promise<void> {
    const vo = this.getBulletVo({ startPos: start, lifeTime: RAY_LIFETIME_SECONDS });
    const beam = (await this.game.spawnBullet(vo.bulletPath, vo, { opacity: 0 })) as Bullet_LigaturePonit;
    beam.setTarget(start, end);
    const width = this.cutVo.dis + Game.random(0, 200);
    Game.tween(end)
      .to(2, { y: -Manager.vo.designSize.height })
      .by(1, { x: width / 2 })
      .by(2, { x: -width })
      .by(2, { x: width })
      .by(2, { x: -width })
      .by(2, { x: width })
      .call(() => {
        // A revive may have removed the ray, and another bullet may already be using its data object.
        if (beam.isActive && beam.vo === vo) vo.lifeTime = 0;
      })
      .start();
  }
}

registerClass('Skill_MCDragonRay', Skill_MCDragonRay);
