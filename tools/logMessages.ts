// Messages that the game logs at the end of a new player's login, and at the start of each fight. Test programs wait
// for them.
export const LOGIN_COMPLETE_LOG_MESSAGE = '[进入游戏 gameStart]';
export const FIGHT_START_LOG_MESSAGE = '[进入关卡]';
