import { component, type Node, type Point } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { GameSeting } from '#game/GameSeting';
import type { BulletFields } from '#game/module/fight/Bullet/BulletVo';
import type { EffectSkeleton } from '#game/module/fight/entity/effects/EffectSkeleton';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import { BaseSkill } from '../BaseSkill';
import type { Trigger } from '../TriggerData';
import { placesOf, type Target } from '../targets';
import { swing } from './attackMove';

const EFFECTS = 'entity/fight/effect/Effect_';
const UNTIL_ITS_END = -1;

/** Lightning on some of those in reach. */
@component('Skill_StruckLightning')
export class Skill_StruckLightning extends BaseSkill {
  /** Without anybody to strike it stays ready. */
  override excute(targets: readonly Target[]): void {
    const struck = placesOf(GameUtil.getRandomInArray(this.inReach(), this.cutVo.barrageNum));
    if (struck.length === 0) return;
    super.excute(targets);
    this.inTurn(struck.length, (k) => this.strike(struck[k]));
  }

  override fire({ pos }: Trigger): void {
    if (this.cutVo.tartype === GameSeting.SelectType.RandomPos) {
      const away = Game.random(10, this.skillCfg.dis);
      this.strike(GameUtil.AngleAndLenToPos(Game.random(0, 360), away).add(pos));
    } else this.strike(pos);
  }

  private strike(place: Point): void {
    void this.shoot({ startPos: place });
  }
}

/** Skills whose shot is a figure that strikes by itself. */
abstract class FigureSkill extends BaseSkill {
  protected show(
    place: Point,
    life: number,
    values: { parent?: Node; scale?: number },
    extra?: BulletFields,
  ): void {
    const vo = this.getBulletVo({ ...extra, startPos: place });
    const figure = this.game.showEffectByType(vo.bulletPath, place, true, life, values);
    void figure.then((effect) => (effect as EffectSkeleton).set(vo));
  }
}

@component('Skill_Meteorite')
export class Skill_Meteorite extends FigureSkill {
  override audioID: number | undefined = SoundDefine.skill_ys;

  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    const places = placesOf(targets);
    this.inTurn(places.length, (k) => this.fire({ pos: places[k] }));
  }

  override fire({ pos }: Trigger): void {
    this.show(pos, UNTIL_ITS_END, { scale: this.cutVo.scale });
  }
}

@component('Skill_EffectSkill')
export class Skill_EffectSkill extends FigureSkill {
  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    const places = placesOf(targets);
    this.inTurn(places.length, (k) => this.fire({ pos: places[k] }));
    if (this.isStartSkill) swing(this.getOwner(), this.cutVo.cd, 'attack02');
  }

  override fire({ pos }: Trigger): void {
    const { area = 0, scale, dur } = this.cutVo;
    this.show(pos, dur, { parent: this.showTier }, { size: area * scale });
  }
}

/** A rain of arrows on a marked place. */
@component('Skill_Arrows')
export class Skill_Arrows extends FigureSkill {
  override get targetList(): OrganismBase[] {
    return this.inReach(this.cutVo.barrageNum);
  }

  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    const { area = 0, dur, barrageCd } = this.cutVo;
    const arrows = barrageCd > 0 ? Math.ceil(dur / barrageCd) : 1;
    for (const place of placesOf(targets)) {
      this.game.showSkillHerald(`${EFFECTS}Herald`, place, 2 * area + 50, dur + 1);
      const hits = Array.from({ length: arrows }, () =>
        GameUtil.AngleAndLenToPos(Game.random(0, 360), Game.random(0, area)).add(place),
      );
      this.inTurn(arrows, (k) => this.drop(hits[k]));
    }
  }

  private drop(place: Point): void {
    const vo = this.getBulletVo({ startPos: place });
    const arrow = this.game.showEffectByType(EFFECTS + this.skillMainID, place, true, 1);
    void arrow.then((effect) => (effect as EffectSkeleton).set(vo));
  }
}
