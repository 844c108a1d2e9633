import type { ListenID } from '#game/ListenID';
import type { LadderResult } from './KnifeLadder';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.MoreGame_Refresh]: [step: LadderResult];
  }
}
