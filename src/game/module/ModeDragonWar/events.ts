import type { Vec2 } from '#engine';
import type { ListenID } from '#game/ListenID';
import type { RoadEntry } from './game/sums';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.M37_DragonWarMove]: [step: Vec2];
    [ListenID.M37_DragonWarPowerChange]: [power: number];
    /** The head has entered a gate or a lock. */
    [ListenID.M37_Wall_Enter]: [entry: RoadEntry];
    /** The heads of the battle have met. */
    [ListenID.M37_DragonCollide]: [];
  }
}
