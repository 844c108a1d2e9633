import '../src/main';
import { Notifier, PriorHighest, PriorLowest } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { makePlayer } from './shot/players';

/*
 * What only the page of `npm start` has. G opens the testers' panel, as in a test build. The address may name a player
 * of `shot/players.ts`, as in `?player=middle`, who then takes the place of the stored one at every load.
 */
const player = new URLSearchParams(location.search).get('player');
if (player) localStorage.clear();

Notifier.addListener(
  ListenID.Login_Finish,
  () => {
    // Nobody greets or guides him as on his first day.
    if (player) Manager.vo.userVo.loginCount = 1;
  },
  null,
  PriorHighest,
);
Notifier.addListener(
  ListenID.Login_Finish,
  () => {
    quorinSdk.isTest = true;
    Manager.testPanel?.open();
    if (player) makePlayer(player);
  },
  null,
  // Everybody has his records now, and the first view is still to come.
  PriorLowest + 1,
);
