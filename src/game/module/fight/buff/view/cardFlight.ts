import { Node, Sprite, tween } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { POWER_UP_EFFECT_PATH, showPowerUpEffect } from '#game/module/fight/util/showPowerUpEffect';

const ICON_FLIGHT_SECONDS = 0.32;

/** Makes the icon of a chosen card fly from the card to the hero. */
export function flyIconToHero({ node, spriteFrame }: Sprite): void {
  const hero = Game.mgr?.mainRole;
  if (!hero) return;
  Manager.loader.preloadRes(POWER_UP_EFFECT_PATH);
  const icon = new Node('takenCard');
  icon.addComponent(Sprite).spriteFrame = spriteFrame;
  icon.setAttribute({ group: 'UI', parent: UIManager.layerRoots(MVC.eUILayer.Panel), scale: 0.3 });
  icon.setContentSize(node.width, node.height);
  icon.worldPosition = node.worldPosition;
  tween(icon)
    .to(0.12, { scale: 1.3 }, { easing: 'sineOut' })
    .to(ICON_FLIGHT_SECONDS, { position: hero.uiPosition.clone(), scale: 0.4 }, { easing: 'sineIn' })
    .call(() => {
      if (Game.mgr?.mainRole === hero) showPowerUpEffect(hero, SoundDefine.passskill_select21);
    })
    .destroySelf()
    .start();
}
