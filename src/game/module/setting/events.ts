import type { CallID } from '#game/CallID';
import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.Setting_EnableMusic]: [on: boolean];
    [ListenID.Setting_EnableAudio]: [on: boolean];
    [ListenID.Setting_ValueMusic]: [volume: number];
    [ListenID.Setting_ValueAudio]: [volume: number];
    [ListenID.Setting_EnableDub]: [on: boolean];
    [ListenID.Setting_EnableShake]: [on: boolean];
    [ListenID.Setting_SetSavingMode]: [on: boolean];
    [ListenID.Setting_OpenUserAndPolicy]: [title: string, address: string];
    [ListenID.Setting_SetClipboardData]: [text: string];
    [ListenID.Setting_RequestSubscribeMessage]: [done?: (accepted: boolean) => void];
  }
}

declare module '#game/CallID' {
  interface CallHandlers {
    [CallID.Setting_IsEnableMusic]: () => boolean;
    [CallID.Setting_IsEnableShake]: () => boolean;
  }
}
