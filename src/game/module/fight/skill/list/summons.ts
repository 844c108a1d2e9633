import { component, type Point, type Vec2 } from '#engine';
import type { Monster } from '#game/module/fight/entity/Monster';
import { MonsterMissile } from '#game/module/fight/entity/MonsterMissile';
import { MonsterTidal } from '#game/module/fight/entity/MonsterTidal';
import { Game, ModeCfg } from '#game/module/fight/Game';
import type { MonsterOrder } from '#game/module/fight/Monster/WaveEntry';
import { GameUtil } from '#game/util/GameUtil';
import { BaseSkill } from '../BaseSkill';
import type { Trigger } from '../TriggerData';
import type { Target } from '../targets';

const REST_SECONDS = 1;

/** A boss throws stones all around. */
@component('Skill_Gravel')
export class Skill_Gravel extends BaseSkill {
  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    this.fire({ pos: this.getOwner().position.clone() });
  }

  override fire({ pos }: Trigger): void {
    const owner = this.getOwner() as Monster;
    if (this.cutVo.animation) owner.setAnimation(this.cutVo.animation);
    owner.delayByGame(() => {
      for (const angle of this.bisectionAngle) {
        const shootDir = GameUtil.AngleAndLenToPos(angle);
        void this.shoot({ startPos: pos, shootDir, lifeTime: 2 }).then((stone) => {
          stone.isRotate = 300;
        });
      }
    }, 0.5);
    owner.delayByGame(() => owner.toIdle(), REST_SECONDS);
  }
}

/** Calls monsters around its owner. Its first buff says how many of which kind. */
@component('Skill_Summon')
export class Skill_Summon extends BaseSkill {
  protected isHasTombstone = true;
  protected summonNum = 0;
  protected summonData: MonsterOrder | null = null;

  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    const owner = this.getOwner() as Monster;
    this.readOrder(owner);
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
    owner.delayByGame(() => owner.toIdle(), REST_SECONDS);
  }

  override fire({ pos }: Trigger): void {
    const owner = this.getOwner();
    const data = this.summonData;
    if (!data) return;
    if (this.cutVo.animation) owner.mySkeleton?.playQueue([this.cutVo.animation, 'move']);
    if (this.isHasTombstone) owner.delayByGame(() => this.showTombstone(pos), 0.2);
    owner.delayByGame(() => this.createMonster(data, pos), 0.7);
  }

  /** Where the next one appears. */
  protected getItemPos(_index: number): Vec2 {
    const [left, right] = this.game.scenceSize;
    const place = GameUtil.AngleAndLenToPos(Game.random(0, 360), 100).add(this.getOwner().position);
    return place.setX(GameUtil.clampf(place.x, left, right));
  }

  protected createMonster(order: MonsterOrder, place: Point): void {
    void this.game.bronMonsterMgr?.createMonster(order, place, MonsterTidal);
  }

  private readOrder({ lvCfg }: Monster): void {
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

  private showTombstone(place: Point): void {
    const nodeAttr = { parent: this.game.getShowTier(2), position: place };
    const stone = this.game.showEffectByPath('bones/skill/fx_tombstone', { nodeAttr, delayRemove: 5 });
    void stone.then((figure) => figure.playQueue(['in', 'idle', 'dead'], false));
  }
}

/** A row of missiles that fall onto the hero's line. */
@component('Skill_SummonParallelFire')
export class Skill_SummonParallelFire extends Skill_Summon {
  protected override isHasTombstone = false;

  protected override getItemPos(index: number): Vec2 {
    const { offSet = 0 } = this.cutVo;
    const place = this.launchPoint.clone();
    return place.setVal(place.x + offSet * (index - (this.summonNum - 1) / 2), place.y - 400);
  }

  protected override createMonster(order: MonsterOrder, place: Point): void {
    const { bronMonsterMgr, cameraZoomRatio } = this.game;
    const depth = GameUtil.getRealDesignSize().height / cameraZoomRatio;
    void bronMonsterMgr?.createMonster(order, place, MonsterMissile).then((missile) => {
      if (!missile) return;
      missile.steering.resetFlag();
      missile.steering.arriveOn({ x: place.x, y: place.y - depth });
      missile.toMove();
    });
  }
}
