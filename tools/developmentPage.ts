import '../src/main';
import { director, storage } from '#engine';
import { Notifier, PriorHighest, PriorLowest } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { advance } from './shot/advance';
import { loadSampleProgress } from './shot/playerStates';

/*
 * This code only runs in the page of `npm start`. The G key opens the test panel, as in a test build. The URL can name
 * a player with some progress from `shot/playerStates.ts`, for example `?player=middle`. This player then replaces the
 * saved one whenever the page loads.
 */
const playerStateName = new URLSearchParams(location.search).get('player');
if (playerStateName) localStorage.clear();

Notifier.addListener(
  ListenID.Login_Finish,
  () => {
    // Skip the greeting and the beginner's guide of the first day.
    if (playerStateName) Manager.vo.userVo.loginCount = 1;
  },
  null,
  PriorHighest,
);
Notifier.addListener(
  ListenID.Login_Finish,
  () => {
    quorinSdk.isTest = true;
    Manager.testPanel?.open();
    if (playerStateName) loadSampleProgress(playerStateName);
  },
  null,
  // With this priority, the listener runs when all of the player's data is loaded, and before the first view opens.
  PriorLowest + 1,
);

/** Replaces the progress in this browser with a player's save, and restarts the game. */
function loadSave(entries: Record<string, string | number>): void {
  // The data in memory must not overwrite the new save.
  Manager.vo.isGetData = false;
  Manager.storage.clear();
  for (const [key, value] of Object.entries(entries)) storage.setItem(key, value);
  // Leave out `?player`, which would replace the save again.
  location.assign(location.pathname);
}

// The developer can use these in the browser's console.
Object.assign(window, { advance, director, Game, loadSave, Manager, UIManager });
