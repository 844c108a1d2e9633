import { component, type Point, Vec2 } from '#engine';
import { MonsterKind } from '#game/config/MonsterCfg';
import { State } from '#game/fsm/State';
import { CampType } from '#game/module/fight/entity/CampType';
import { Monster } from '#game/module/fight/entity/Monster';
import { MonsterState } from '#game/module/fight/state/MonsterState';
import { MonsterTidalState } from '#game/module/fight/state/MonsterTidalState';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { GameUtil } from '#game/util/GameUtil';
import type { PickUpWorld } from './PickUpWorld';

/** Nobody comes nearer to the hero's middle. */
const DISTANCE = 60;
/** How soon it makes room, beside the frame's own length. */
const EASE = 0.05;
/** Its fellows who may be in its way. */
const crowd = { pos: new Vec2(), radius: 120, targetCamp: [CampType.Two] };
const away = new Vec2();

/** Walks along its lane to the hero. */
@component('MPUBMonster')
export class MPUBMonster extends Monster {
  /** Its figures face right. */
  override roleDir: 1 | -1 = -1;
  override removeTime = 1;

  override get game(): PickUpWorld | null {
    return super.game as PickUpWorld | null;
  }

  override registerState(): void {
    if (this._stateMachine) return;
    this.setStates(
      [
        new MonsterState.IdleState(this, false),
        new MonsterTidalState.MoveXState(this, false),
        new MonsterState.AttackState(this),
        new MonsterState.DeadState(this, false),
        new MonsterState.BeHit(this, false),
      ],
      new MonsterState.GlobalState(this),
    );
  }

  override init(): void {
    super.init();
    if (this.monCfg.type === MonsterKind.Boss) void this.game!.createLifeBar(this);
  }

  override isOffScreen(): boolean {
    return false;
  }

  /** Its lane may pass the hero at some distance: it strikes from beside him. */
  override isInAttackRange(): -1 | 0 {
    const target = this.steering.targetAgent1;
    if (!target) return -1;
    const reach = this.property!.cut.atkArea + this.radius + target.radius;
    return Math.abs(this.node.x - target.node.x) > reach ? -1 : 0;
  }

  override toDead(hurt?: Hurt.Data): void {
    if (this.cutStateTag === State.Type.DEAD) return;
    super.toDead(hurt);
    this.playAction('die');
  }

  /** Makes room for its fellows, and stays in the field. */
  override enforceNonPeretration(place: Point): void {
    const game = this.game!;
    crowd.pos.set(this.position);
    for (const fellow of game.LatticeElementMap.seekByPos(crowd)) {
      const { x, y } = fellow.node;
      const overlap = this.radius + fellow.radius - away.setVal(place.x - x, place.y - y).length();
      if (overlap <= 0) continue;
      away.normalizeSelf().mulSelf(overlap * (this.timeElapse() + EASE));
      place.x += away.x;
      place.y += away.y;
    }
    const [, right, bottom, top] = game.bronMonsterMgr!.monsterRange;
    place.x = GameUtil.clampf(place.x, game.mainRole!.node.x + DISTANCE, right);
    place.y = GameUtil.clampf(place.y, bottom, top);
  }
}
