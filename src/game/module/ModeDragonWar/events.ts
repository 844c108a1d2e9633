import type { Vec2 } from '#engine';
import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.M37_DragonWarMove]: [step: Vec2];
    [ListenID.M37_DragonWarPowerChange]: [power: number];
  }
}
