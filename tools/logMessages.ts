// Messages that the game logs when a new player's login ends and when a fight begins. Test programs wait for them.
export const LOGIN_END_MESSAGE = '[进入游戏 gameStart]';
export const FIGHT_START_MESSAGE = '[进入关卡]';
