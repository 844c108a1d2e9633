import type { Point } from '#engine';
import type { CallID } from '#game/CallID';
import type { ListenID } from '#game/ListenID';
import type { PackState } from './game/definitions';
import type { M20Prop } from './game/items/M20Prop';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.ModeBack_PackState]: [state: PackState];
  }
}

declare module '#game/CallID' {
  interface CallHandlers {
    /**
     * Previews what happens if the item is dropped with its cells at `points`. If `isRelease` is true, drops the item
     * there.
     */
    [CallID.ModeBack_CheckPoit]: (points: readonly Point[], item: M20Prop, isRelease?: boolean) => void;
    [CallID.Fight_GetFightID]: () => number;
    [CallID.Fight_PackView_getPropCount]: (equip: number) => number;
  }
}
