import '../src/main';
import { Notifier, PriorHighest, PriorLowest } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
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
