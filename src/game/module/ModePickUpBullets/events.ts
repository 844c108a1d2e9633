import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.M31_Update_Bullet_Num]: [];
    [ListenID.M31_Update_Hand_Style]: [];
  }
}
