import { component, type Point } from '#engine';
import { BuffId } from '#game/config/ids';
import { SoundDefine } from '#game/config/SoundDefine';
import type { CircleBullet } from '#game/module/fight/Bullet/CircleBullet';
import { Game } from '#game/module/fight/Game';
import { BaseSkill } from '../BaseSkill';
import { angleTo, wayTo } from '../spread';
import type { Trigger } from '../TriggerData';
import { placesOf, type Target } from '../targets';
import { playAttack, swing } from './attackMove';
import { CLEAR } from './fadeIn';

/** Before the owner's body, where a blade begins. */
const ARM = 100;

@component('Skill_NormalChop')
export class Skill_NormalChop extends BaseSkill {
  override audioID: number | undefined = SoundDefine.skill_zj;

  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    const owner = this.getOwner();
    const ways = this.radioScattering();
    this.inTurn(ways.length, (k) => {
      const startPos = ways[k].mul(ARM).addSelf(owner.position);
      startPos.y += owner.node.height / 2;
      void this.shoot({ startPos, shootDir: ways[k], lifeTime: 0.2, speed: 100 });
    });
    if (this.isStartSkill) swing(owner, this.cutVo.cd);
  }
}

@component('Skill_SwordSword')
export class Skill_SwordSword extends BaseSkill {
  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    this.fire();
  }

  override fire(): void {
    const ways = this.radioScattering();
    this.inTurn(ways.length, (k) => {
      const startPos = ways[k].mul(ARM).addSelf(this.launchPoint);
      void this.shoot({ startPos, shootDir: ways[k], lifeTime: 1, speed: 700 });
    });
  }
}

/** A staff that turns around its owner. */
@component('Skill_GoldenCudgel')
export class Skill_GoldenCudgel extends BaseSkill {
  override audioID: number | undefined = SoundDefine.skill_bjsf;

  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    const { dur, barrangeSpeed } = this.cutVo;
    void this.shoot({ startPos: this.getOwner().position, lifeTime: dur }).then((staff) => {
      Game.tween(staff.node).stopLast().by(0.3, { angle: barrangeSpeed }).repeatForever().start();
      (staff as CircleBullet).offset?.set(this.mgr.launchPoint);
    });
    if (this.isStartSkill) this.twirl(dur);
  }

  private twirl(seconds: number): void {
    const entry = playAttack(this.getOwner());
    if (entry) Game.tween(entry).delay(seconds).to(0.3, { alpha: 0 }).start();
  }
}

/** These families sweep, each with its own trace in the air, and so does whoever holds the buff for it. */
const SWEEPS: Record<number, string> = { 12620: 'bones/skill/fx_sword5', 6200: 'bones/skill/fx_bigsword' };
const SWEEP = 'bones/skill/fx_bigsword';
const THRUST = 200;

/** A blade that never leaves its owner: a thrust at each target, or a sweep over all of them. */
@component('Skill_StampSweep')
export class Skill_StampSweep extends BaseSkill {
  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    const places = placesOf(targets);
    this.inTurn(places.length, (k) => this.strike(places[k], k));
  }

  override fire({ pos }: Trigger): void {
    this.strike(pos, 0);
  }

  private strike(place: Point, index: number): void {
    const trace = SWEEPS[this.skillMainID] ?? (this.getOwner().buffMgr?.isHasID([BuffId.Sweeps]) && SWEEP);
    if (trace) this.sweep(trace, index % 2 ? -1 : 1);
    else this.thrust(place);
  }

  /** Half a turn around the launch point, to and fro in turns. */
  private sweep(trace: string, side: 1 | -1): void {
    const startPos = this.launchPoint.clone();
    void this.shoot({ startPos, lifeTime: 2 }, CLEAR).then(({ node, vo }) => {
      const { scale } = vo;
      Game.tween(node)
        .set({ angle: 90 * side, scaleX: side * scale, opacity: 0 })
        .to(0.05, { opacity: 255 })
        .call(() => {
          const nodeAttr = {
            parent: this.game.getShowTier(),
            position: startPos,
            scaleX: side * scale,
            scaleY: scale,
          };
          const spAttr = { timeScale: 1.2 / this.game.gameSpeed };
          void this.game.showEffectByPath(trace, { nodeAttr, spAttr, delayRemove: 1 });
        })
        .by(0.5, { angle: -180 * side }, { easing: 'sineOut' })
        .call(() => {
          vo.lifeTime = 0.1;
        })
        .start();
    });
  }

  private thrust(place: Point): void {
    const startPos = this.launchPoint.clone();
    const end = wayTo(startPos, place).mulSelf(THRUST).addSelf(startPos);
    const values = { angle: angleTo(startPos, place), opacity: 100, scale: 0.1 };
    void this.shoot({ startPos }, values).then(({ node, vo }) => {
      Game.tween(node)
        .to(0.2, { scale: vo.scale, position: end, opacity: 255 }, { easing: 'sineOut' })
        .delay(0.1)
        .to(0.3, { position: startPos, opacity: 0 }, { easing: 'sineOut' })
        .call(() => {
          vo.lifeTime = 0;
        })
        .start();
    });
  }
}
