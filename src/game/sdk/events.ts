import type { CallID } from '#game/CallID';
import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.Platform_SetClipboardData]: [text: string];
    [ListenID.Login_OpenSelectServerView]: [open: boolean];
  }
}

declare module '#game/CallID' {
  interface CallHandlers {
    [CallID.Platform_CanNavigateTo]: () => boolean;
    [CallID.Ks_IsFromDestop]: () => boolean;
    [CallID.Platform_CanAddDestop]: () => boolean;
    [CallID.Platform_GetScene]: () => string;
    /**
     * Returns the parameters with which the platform opened the game. `mode` is the ID of a level that opens
     * immediately.
     */
    [CallID.Platform_Query]: () => { mode?: string | number; [key: string]: unknown } | undefined;
    [CallID.Platform_CdKey]: () => string | undefined;
    [CallID.Platform_RecommendKey]: () => string | null;
  }
}
