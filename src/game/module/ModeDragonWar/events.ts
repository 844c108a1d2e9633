import type { Vec2 } from '#engine';
import type { ListenID } from '#game/ListenID';
import type { GateSpec } from './game/gates';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.M37_DragonWarMove]: [step: Vec2];
    [ListenID.M37_DragonWarPowerChange]: [power: number];
    /** The dragon's head has reached a gate. The last gate on the road is a door, behind which the battle begins. */
    [ListenID.M37_Wall_Enter]: [gate: GateSpec];
    /** The dragons' heads have touched in the battle. */
    [ListenID.M37_DragonCollide]: [];
  }
}
