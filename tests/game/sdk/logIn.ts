import type { HeadlessGame } from '#engine/headless/HeadlessGame';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { SdkLauncher } from '#game/launch/SdkLauncher';
import { VoManager } from '#game/vo/VoManager';
import { initTestPlatform } from './TestPlatform';

/** Restarts the game on the same simulated device, and runs the login. Throws an error if the login takes too long. */
export async function logIn(game: HeadlessGame, maxSeconds = 20): Promise<VoManager> {
  // Remove the timers of the previous start, because a real restart would end them, too.
  Time.reset();
  initTestPlatform();
  let isFinished = false;
  const finish = () => {
    isFinished = true;
  };
  Notifier.addListener(ListenID.Login_Finish, finish);
  new SdkLauncher(null, null);
  for (let i = 0; i < maxSeconds * 10 && !isFinished; i++) {
    Time.update(0.1);
    await game.runFrame(0.1);
  }
  Notifier.removeListener(ListenID.Login_Finish, finish);
  if (!isFinished) throw new Error('The login never ended');
  return VoManager.instance;
}
