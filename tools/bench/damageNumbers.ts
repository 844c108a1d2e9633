/*
 * Requests damage numbers at a constant rate per simulated second, then advances the game by one
 * fixed step and draws it.
 */
import { Camera, director, Node } from '#engine';
import type { ScreenRenderer } from '#engine/screen/ScreenRenderer';
import { Time } from '#game/framework/time/Time';
import { AlertManager } from '#game/module/alert/AlertManager';
import { DAMAGE_NUMBER_VISIBLE_SECONDS } from '#game/module/alert/showDamageNumber';
import { Game } from '#game/module/fight/Game';

const SECONDS_PER_FRAME = 1 / 60;
const DAMAGE_NUMBER_COUNT = 200;

/** Returns a function that runs one frame of a fight with 200 damage numbers on the screen. */
export function createDamageNumberBenchmark(screen: ScreenRenderer): () => void {
  const canvas = new Node('Canvas');
  canvas.addChild(new Node('GameCamera')).addComponent(Camera).visibleGroups = ['default', 'Game'];
  const layer = canvas.addChild(new Node('topUINode'));
  director.runScene(canvas);
  // This world has only `topUINode`. Code that reads another of its members gets undefined.
  Game.setCurrentWorld({ topUINode: layer } as Partial<Game.World> as Game.World);

  let dueNumbers = 0;
  return () => {
    // Carries the fraction over to the next frame. If numbers were visible for 1 second, 3.33
    // would be due at first: three appear, and 0.33 remains.
    for (
      dueNumbers += (DAMAGE_NUMBER_COUNT * SECONDS_PER_FRAME) / DAMAGE_NUMBER_VISIBLE_SECONDS;
      dueNumbers >= 1;
      dueNumbers--
    )
      AlertManager.showHurtTips(dueNumbers * 1000);
    Time.update(SECONDS_PER_FRAME);
    director.step(SECONDS_PER_FRAME);
    screen.draw();
  };
}
