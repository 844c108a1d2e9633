import type { Node, Point } from '#engine';
import type { CallID } from '#game/CallID';
import type { MVC } from '#game/framework/MVC';
import type { ListenID } from '#game/ListenID';
import type { PackState } from './game/definitions';
import type { M20Prop } from './game/items/M20Prop';
import type { M20_PrePare_Equip } from './lobby/equipment/M20_PrePare_Equip';
import type { M20_PrePare_Role } from './lobby/heroes/M20_PrePare_Role';
import type { M20_PrePare_MenuView } from './lobby/M20_PrePare_MenuView';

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
    [ListenID.ModeBack_PackState]: [state: PackState];
    /** Sent when a chapter has been unlocked. */
    [ListenID.ModeBack_RoundUnlock]: [level: number];
  }
}

declare module '#game/CallID' {
  interface CallHandlers {
    /**
     * Previews what happens if the item is dropped with its cells at `points`. If `isRelease` is true, drops the item
     * there.
     */
    [CallID.ModeBack_CheckPoit]: (points: readonly Point[], item: M20Prop, isRelease?: boolean) => void;
    [CallID.M20_GetMenuView]: () => M20_PrePare_MenuView;
    [CallID.M20_GetShopView]: () => MVC.BaseView;
    [CallID.M20_SelectEquip]: () => M20_PrePare_Equip;
    [CallID.M20_SelectRole]: () => M20_PrePare_Role;
    [CallID.Fight_GetFightID]: () => number;
    [CallID.Fight_PackView_getPropCount]: (equip: number) => number;
  }
}
