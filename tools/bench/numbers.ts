import { Camera, director, Node } from '#engine';
import type { Screen } from '#engine/screen/Screen';
import { Time } from '#game/framework/time/Time';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';

const DT = 1 / 60;
const NUMBERS = 200;
/** How long each one is on its way. */
const SECONDS = 0.65;

/** A frame of a fight that shows 200 damage numbers at once. */
export function damageNumbers(screen: Screen): () => void {
  const canvas = new Node('Canvas');
  canvas.addChild(new Node('GameCamera')).addComponent(Camera).cullGroups = ['default', 'Game'];
  const layer = canvas.addChild(new Node('topUINode'));
  director.runScene(canvas);
  Game.enterWorld({ topUINode: layer } as Partial<Game.World> as Game.World);

  let due = 0;
  return () => {
    for (due += (NUMBERS * DT) / SECONDS; due >= 1; due--) AlertManager.showHurtTips(due * 1000);
    Time.update(DT);
    director.step(DT);
    screen.draw();
  };
}
