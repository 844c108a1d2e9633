/** Scene code that platforms report when the game was started from the sidebar. */
export const SIDEBAR_LAUNCH_SCENE_ID = '021036';
/** Scene code that platforms report when the game was started from the desktop shortcut. */
export const DESKTOP_LAUNCH_SCENE_ID = '10002';
