import type { Point } from '#engine';
import { State } from '#game/fsm/State';
import { MonsterTidal } from '#game/module/fight/entity/MonsterTidal';
import { Game } from '#game/module/fight/Game';
import type { MonsterTidalState } from '#game/module/fight/state/MonsterTidalState';
import type { GuardingWorld } from './GuardingWorld';

/** Comes down its lane, and waits there above the hero: it is no enemy. */
export abstract class LaneProp extends MonsterTidal {
  /** So far above the hero it stops. */
  protected abstract readonly rest: number;

  override get game(): GuardingWorld | null {
    return super.game as GuardingWorld | null;
  }

  override get bAligning(): boolean {
    return true;
  }

  /** It is as large as its prefab says. */
  setNewSzie(): void {}

  override isInAttackRange(): -1 {
    return -1;
  }

  override init(): void {
    super.init();
    (this.fsm!.getStateByTag(State.Type.MOVE) as MonsterTidalState.MoveState).dtMoveX = 0;
  }

  private get lowest(): number {
    return (this.game?.mainRole?.node.y ?? 0) + this.rest;
  }

  override setPosition({ x, y }: Point): void {
    super.setPosition({ x, y: Math.max(y, this.lowest) });
  }

  fall(by: number): void {
    const y = Math.max(this.node.y - by, this.lowest);
    Game.tween(this.node).stopLast().to(0.5, { y }, { easing: 'sineIn' }).start();
  }
}
