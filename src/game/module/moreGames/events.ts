import type { ListenID } from '#game/ListenID';
import type { LadderStep } from './KnifeLadder';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.MoreGame_Refresh]: [step: LadderStep];
  }
}
