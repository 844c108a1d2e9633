import type { ListenID } from '#game/ListenID';

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.Event_SendEvent]: [event: string, fields?: object];
    [ListenID.Event_SetSuperProperties]: [fields: object];
    /** Changes the player's analytics properties. `operation` is "user_set", "user_add" or "user_setOnce". */
    [ListenID.Event_SetUserProperty]: [operation: string, fields: object];
    [ListenID.Event_LoginTA]: [userId: string];
  }
}
