import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { LevelHud } from '#game/module/miniGames/LevelHud';

/**
 * Hides the steering hint when the player drags. The touch also reaches the scene below, which moves the course.
 */
@component('M39_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M39_FightUIView extends LevelHud {
  override onTouchMove(): void {
    this.setSteeringHintVisible(false);
  }
}
