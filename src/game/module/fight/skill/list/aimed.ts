import { component } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import type { BounceBullet } from '#game/module/fight/Bullet/BounceBullet';
import type { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import { NodePool } from '#game/module/pool/NodePool';
import { GameUtil } from '#game/util/GameUtil';
import { BaseSkill } from '../BaseSkill';
import { wayTo } from '../spread';
import type { Trigger } from '../TriggerData';
import { placesOf, type Target } from '../targets';
import { playAttack } from './attackMove';
import { CLEAR, fadeIn } from './fadeIn';

/** A release and nothing more: what happens is bound to its release points. */
@component('Skill_Default')
export class Skill_Default extends BaseSkill {}

/** Strikes where its targets are. */
@component('Skill_AtkDefault')
export class Skill_AtkDefault extends BaseSkill {
  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    this.inTurn(targets.length, (k) => {
      const pos = targets[k].position.clone();
      this.fire({ pos, shootDir: wayTo(this.launchPoint, pos) });
    });
  }

  override fire({ pos, shootDir = this.joytPos }: Trigger): void {
    void this.shoot({ startPos: pos, shootDir });
  }
}

/** Takes the time of its releases, and nothing comes of them. */
@component('Skill_FollowPath')
export class Skill_FollowPath extends Skill_AtkDefault {
  override fire(_trigger: Trigger): void {}
}

/** Shots at where the targets stood when it was cast: most weapons. */
@component('Skill_Multishot')
export class Skill_Multishot extends BaseSkill {
  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    const places = placesOf(targets);
    const areMany = places.length > 1;
    this.inTurn(places.length, (k) => {
      const shooting = this.shootAt(places[k]);
      if (areMany) void shooting.then((bullet) => bullet.stepAside(k));
    });
  }

  override fire({ pos, ignoreID = [] }: Trigger): void {
    for (const place of this.nearest({ pos, ignoreID })) {
      void this.shoot({ startPos: pos, targetPos: place, shootDir: wayTo(pos, place), ignore: ignoreID });
    }
  }
}

/** Gathers its strength before it shoots. */
@component('Skill_PowerStorage')
export class Skill_PowerStorage extends BaseSkill {
  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    const { game } = this;
    const owner = this.getOwner();
    const nodeAttr = { parent: game.getShowTier(), position: owner.bodyPosition };
    void game.showEffectByPath('bones/skill/fx_arch_addpower', { nodeAttr }).then((charge) => {
      charge.setCompleteListener(() => {
        charge.setCompleteListener(null);
        NodePool.despawn(charge.node.nodeItem);
        if (owner.isActive) this.release();
      });
    });
  }

  private release(): void {
    const places = placesOf(this.targetList);
    this.inTurn(places.length, (k) => void this.shootAt(places[k]));
  }
}

@component('Skill_MagicBall')
export class Skill_MagicBall extends BaseSkill {
  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    const places = placesOf(targets);
    this.inTurn(places.length, (k) => void this.shootAt(places[k], { lifeTime: 4 }, CLEAR).then(fadeIn));
    if (this.isStartSkill) this.raiseHands();
  }

  private raiseHands(): void {
    const entry = playAttack(this.getOwner());
    if (!entry) return;
    entry.timeScale = 2 / this.cutVo.cd;
    Game.tween(entry)
      .to(entry.duration * entry.timeScale * 2, { alpha: 0 })
      .start();
  }
}

/** Shots that begin anywhere on the hero's line. */
@component('Skill_FireOffset')
export class Skill_FireOffset extends BaseSkill {
  private static readonly RESTLESS = 126000;

  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    const places = placesOf(targets);
    this.inTurn(places.length, (k) => {
      const [left, right] = this.game.scenceSize;
      const startPos = this.launchPoint.clone();
      const shootDir = wayTo(startPos, places[k]);
      startPos.x += Game.random(left, right);
      const shot = this.shoot({ startPos, targetPos: places[k], shootDir });
      if (this.id === Skill_FireOffset.RESTLESS) void shot.then(wobble);
    });
  }
}

function wobble({ vo }: BulletBase): void {
  const lean = () => Game.tween(vo.shootDir).by(Game.random(5, 10) / 10, { x: Game.random(-3, 3) / 10 });
  Game.tween(vo.shootDir).sequence(lean(), lean()).repeat(20).start();
}

/** Shots side by side: those of one release are one volley. */
@component('Skill_ParallelFire')
export class Skill_ParallelFire extends BaseSkill {
  private lotId = 1;

  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    const { barrageNum, offSet = 0 } = this.cutVo;
    const { lotId } = this;
    const ways = targets.map(({ position }) => wayTo(this.launchPoint, position));
    this.inTurn(ways.length, (k) => {
      const startPos = this.launchPoint.clone();
      startPos.x += offSet * (k - (barrageNum - 1) / 2);
      void this.shoot({ startPos, shootDir: ways[k], lotId });
    });
    this.lotId++;
  }

  override fire({ pos, shootDir = this.joytPos }: Trigger): void {
    void this.shoot({ startPos: pos, shootDir, lotId: this.lotId });
  }
}

/** A fan around the way to its first target. */
@component('Skill_MultiBullet')
export class Skill_MultiBullet extends BaseSkill {
  override audioID: number | undefined = SoundDefine.skill_dcj;

  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    this.fire({ pos: targets[0].position.clone() });
  }

  override fire({ pos }: Trigger): void {
    const startPos = this.launchPoint.clone();
    const way = wayTo(startPos, pos);
    const middle = way.lengthSqr() > 0 ? way : this.joytPos.clone();
    for (const shootDir of this.radioScattering(middle)) void this.shoot({ startPos, shootDir });
  }
}

@component('Skill_Icicle')
export class Skill_Icicle extends BaseSkill {
  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    const startPos = this.launchPoint.clone();
    this.inTurn(targets.length, (k) => {
      const shootDir = wayTo(startPos, targets[k].position);
      const shot = this.shoot({ startPos, shootDir, lifeTime: 2 });
      void shot.then(() => Manager.audio.playAudio(SoundDefine.skill_hbz));
    });
  }
}

/** Knives that leap from one to the next. */
@component('Skill_BounceThrowingKnife')
export class Skill_BounceThrowingKnife extends BaseSkill {
  override get targetList(): OrganismBase[] {
    return this.inReach(this.cutVo.barrageNum);
  }

  override excute(targets: readonly OrganismBase[]): void {
    super.excute(targets);
    const knives = [...targets];
    this.inTurn(knives.length, (k) => {
      const startPos = this.launchPoint.clone();
      startPos.y += this.getOwner().node.height / 2;
      void this.shoot({ startPos, lifeTime: 5 }).then((knife) =>
        (knife as BounceBullet).setTarget(knives[k], this._param[0]),
      );
    });
  }
}

@component('Skill_Tornado')
export class Skill_Tornado extends BaseSkill {
  override audioID: number | undefined = SoundDefine.skill_jf;

  override get targetList(): OrganismBase[] {
    return this.inReach(this.cutVo.barrageNum);
  }

  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    const goals = [...targets];
    this.inTurn(goals.length, (k) => {
      void this.shoot({ shootDir: wayTo(this.launchPoint, goals[k].position) });
    });
  }

  override fire({ pos }: Trigger): void {
    const angle = GameUtil.randomArr(this.radioAngle)!;
    void this.shoot({ startPos: pos, shootDir: GameUtil.AngleAndLenToPos(angle) });
  }
}
