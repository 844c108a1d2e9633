import { component, type Point, type Vec2 } from '#engine';
import type { Monster } from '#game/module/fight/entity/Monster';
import { MonsterMissile } from '#game/module/fight/entity/MonsterMissile';
import { MonsterTidal } from '#game/module/fight/entity/MonsterTidal';
import { Game, ModeCfg } from '#game/module/fight/Game';
import type { MonsterSpec } from '#game/module/fight/waves/WaveEntry';
import { GameUtil } from '#game/util/GameUtil';
import { BaseSkill } from '../BaseSkill';
import type { PositionedTrigger } from '../TriggerData';
import type { SkillTarget } from '../targets';

const CAST_ANIMATION_SECONDS = 1;

/** Throws stones in all directions. Bosses use this skill. */
@component('Skill_Gravel')
export class Skill_Gravel extends BaseSkill {
  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    this.fire({ pos: this.getOwner().position.clone() });
  }

  override fire({ pos }: PositionedTrigger): void {
    const owner = this.getOwner() as Monster;
    if (this.cutVo.animation) owner.setAnimation(this.cutVo.animation);
    owner.delayByGame(() => {
      for (const angle of this.bisectionAngle) {
        const shootDir = GameUtil.AngleAndLenToPos(angle);
        void this.shootBullet({ startPos: pos, shootDir, lifeTime: 2 }).then((stone) => {
          stone.isRotate = 300;
        });
      }
    }, 0.5);
    owner.delayByGame(() => owner.toIdle(), CAST_ANIMATION_SECONDS);
  }
}

/** Summons monsters near the owner. The skill's first buff defines their number and type. */
@component('Skill_Summon')
export class Skill_Summon extends BaseSkill {
  protected isHasTombstone = true;
  protected summonNum = 0;
  protected summonData: MonsterSpec | null = null;

  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    const owner = this.getOwner() as Monster;
    this.setSummonDataFromBuff(owner);
    if (!this.summonData) return;
    if (this.cutVo.animation) owner.setAnimation(this.cutVo.animation);
    const nodeAttr = { parent: this.game.getShowTier(1), position: owner.position };
    void this.game.showEffectByPath('bones/skill/fx_call', { nodeAttr, delayRemove: 1 });
    let k = 0;
    owner.delayByGame(
      () => this.fire({ pos: this.getItemPos(k++) }),
      this.cutVo.barrageCd || 0.5,
      this.summonNum,
    );
    owner.delayByGame(() => owner.toIdle(), CAST_ANIMATION_SECONDS);
  }

  override fire({ pos }: PositionedTrigger): void {
    const owner = this.getOwner();
    const data = this.summonData;
    if (!data) return;
    if (this.cutVo.animation) owner.mySkeleton?.playQueue([this.cutVo.animation, 'move']);
    if (this.isHasTombstone) owner.delayByGame(() => this.showTombstone(pos), 0.2);
    owner.delayByGame(() => this.createMonster(data, pos), 0.7);
  }

  /** Returns the position of the next monster. */
  protected getItemPos(_index: number): Vec2 {
    const [left, right] = this.game.scenceSize;
    const position = GameUtil.AngleAndLenToPos(Game.random(0, 360), 100).add(this.getOwner().position);
    return position.setX(GameUtil.clampf(position.x, left, right));
  }

  protected createMonster(monsterSpec: MonsterSpec, position: Point): void {
    void this.game.bronMonsterMgr?.createMonster(monsterSpec, position, MonsterTidal);
  }

  private setSummonDataFromBuff({ lvCfg }: Monster): void {
    const [id] = this.cutVo.buffId[0] ?? [];
    const [count, monsterID] = (id && ModeCfg.Buff.get(id)?.value[0]) || [];
    this.summonData = null;
    if (!count || !monsterID) return;
    this.summonNum = count;
    this.summonData = {
      ...lvCfg,
      bronSpeed: lvCfg.bronSpeed || 1,
      bronTime: 0.2,
      exp: 0,
      monId: [monsterID],
      Count: count,
      monsterID,
      dropExpRatio: undefined,
    };
  }

  private showTombstone(position: Point): void {
    const nodeAttr = { parent: this.game.getShowTier(2), position };
    const stone = this.game.showEffectByPath('bones/skill/fx_tombstone', { nodeAttr, delayRemove: 5 });
    void stone.then((tombstone) => tombstone.playQueue(['in', 'idle', 'dead'], false));
  }
}

/** Summons a row of missiles that fall towards the hero. */
@component('Skill_SummonParallelFire')
export class Skill_SummonParallelFire extends Skill_Summon {
  protected override isHasTombstone = false;

  protected override getItemPos(index: number): Vec2 {
    const { offSet = 0 } = this.cutVo;
    const position = this.launchPoint.clone();
    return position.setVal(position.x + offSet * (index - (this.summonNum - 1) / 2), position.y - 400);
  }

  protected override createMonster(monsterSpec: MonsterSpec, position: Point): void {
    const { bronMonsterMgr, cameraZoomRatio } = this.game;
    const fallDistance = GameUtil.getRealDesignSize().height / cameraZoomRatio;
    void bronMonsterMgr?.createMonster(monsterSpec, position, MonsterMissile).then((missile) => {
      if (!missile) return;
      missile.steering.resetFlag();
      missile.steering.arriveOn({ x: position.x, y: position.y - fallDistance });
      missile.toMove();
    });
  }
}
