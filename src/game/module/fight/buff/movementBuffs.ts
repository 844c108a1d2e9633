import { type BuffRow, BuffType } from '#game/config/BuffCfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { ModeCfg } from '#game/module/fight/Game';
import { BuffItem } from './BuffItem';

/** Attributes that affect movement speed. */
export const MoveAtr: readonly GameatrDefine[] = [GameatrDefine.movespeed, GameatrDefine.freeze];

export const affectsMovement = ({ attr }: Pick<BuffRow, 'attr'>): boolean =>
  attr.some((id) => MoveAtr.includes(id));

/** Returns the IDs of the current mode's debuffs that stop all movement. */
export const FreezeIDList = (): number[] =>
  ModeCfg.Buff.filter({ type: BuffType.Debuff })
    .filter(({ attr }) => attr.includes(GameatrDefine.freeze))
    .map(({ id }) => id);

/** Base class for buffs with the same hooks as a state in a state machine. The game has no such buffs yet. */
export class DefaultBuff extends BuffItem {
  onEnter(): void {}
  onExit(): void {}
  onReEnter(): void {}

  onExecute(): boolean {
    return false;
  }
}
