import { assets, component, field, isValid, log, Sprite, SpriteFrame, type Texture } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';

/** Shows the image from the ad that brought the player here. */
@component('M20_Pop_AdSsGame')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_AdSsGame extends Pop {
  @field(Sprite) picture!: Sprite;

  override setInfo(): void {
    const { adGameSS } = ModeBackpackHeroModel.instance;
    if (!adGameSS) return;
    assets.loadRemote(adGameSS, (error, texture: Texture) => {
      if (error) log.warn('Failed to load the image from the ad', error);
      else if (isValid(this.picture)) this.picture.spriteFrame = new SpriteFrame(texture);
    });
  }

  override onClickFrame(): void {
    this.close();
  }
}
