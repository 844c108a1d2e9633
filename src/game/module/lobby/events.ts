import type { Node } from '#engine';
import type { CallID } from '#game/CallID';
import type { MVC } from '#game/framework/MVC';
import type { ListenID } from '#game/ListenID';
import type { M20_PrePare_Equip } from './equipment/M20_PrePare_Equip';
import type { M20_PrePare_Role } from './heroes/M20_PrePare_Role';
import type { M20_PrePare_MenuView } from './M20_PrePare_MenuView';

declare module '#game/ListenID' {
  interface ListenArgs {
    /**
     * Opens a page of the lobby by its key, for example `Shop`. `showCb` is called with the page's node when the page
     * is displayed.
     */
    [ListenID.M20_CheckMenu]: [page: string, options?: { showCb?: (page: Node) => void }];
    [ListenID.M20_ShowEquipInfo]: [args: MVC.OpenArgs<{ equipid: number }>];
    [ListenID.M20_EquipUpgrade]: [id?: number];
    [ListenID.M20_GetRoleFrag]: [id?: number];
    [ListenID.M20_RoleChange]: [id?: number];
    [ListenID.M20_ShowRoleInfo]: [args: MVC.OpenArgs<{ roleid: number }>];
    [ListenID.PrePare_Fight_Skip]: [level: number];
    /** Sent when a chapter has been unlocked. */
    [ListenID.ModeBack_RoundUnlock]: [level: number];
  }
}

declare module '#game/CallID' {
  interface CallHandlers {
    [CallID.M20_GetMenuView]: () => M20_PrePare_MenuView;
    [CallID.M20_GetShopView]: () => MVC.BaseView;
    [CallID.M20_SelectEquip]: () => M20_PrePare_Equip;
    [CallID.M20_SelectRole]: () => M20_PrePare_Role;
  }
}
