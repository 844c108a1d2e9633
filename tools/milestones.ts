// What the console says on the way to a new player's first fight: whoever drives the game waits for it.
export const LOGIN_ENDS = '[进入游戏 gameStart]';
export const FIGHT_BEGINS = '[进入关卡]';
