/*
 * Types the arguments of `CatGame_GetCoin_Onready` as an ID, then a count.
 */
import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.CatGame_GetCoin_Onready]: [id: number, count: number];
  }
}
