import { BuffKind, type BuffRow } from '#game/config/BuffCfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { ModeCfg } from '#game/module/fight/Game';
import { BuffItem } from './BuffItem';

/** Attributes that change how fast somebody moves. */
export const MoveAtr: readonly GameatrDefine[] = [GameatrDefine.movespeed, GameatrDefine.freeze];

export const isMoving = ({ attr }: Pick<BuffRow, 'attr'>): boolean => attr.some((id) => MoveAtr.includes(id));

/** The mode's debuffs that hold somebody where he is. */
export const FreezeIDList = (): number[] =>
  ModeCfg.Buff.filter({ type: BuffKind.Debuff })
    .filter(({ attr }) => attr.includes(GameatrDefine.freeze))
    .map(({ id }) => id);

/** For behaviours that come and go with a state. */
export class DefaultBuff extends BuffItem {
  onEnter(): void {}
  onExit(): void {}
  onReEnter(): void {}

  onExecute(): boolean {
    return false;
  }
}
