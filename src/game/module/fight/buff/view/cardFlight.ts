import { Node, Sprite, tween } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { GAIN, showGain } from '#game/module/fight/util/showGain';

const SECONDS = 0.32;

/** The hero takes in what was chosen: its picture flies to him from where the card has gone. */
export function flyToHero({ node, spriteFrame }: Sprite): void {
  const hero = Game.mgr?.mainRole;
  if (!hero) return;
  Manager.loader.preloadRes(GAIN);
  const picture = new Node('takenCard');
  picture.addComponent(Sprite).spriteFrame = spriteFrame;
  picture.setAttribute({ group: 'UI', parent: UIManager.layerRoots(MVC.eUILayer.Tips), scale: 0.3 });
  picture.setContentSize(node.width, node.height);
  picture.worldPosition = node.worldPosition;
  tween(picture)
    .to(0.12, { scale: 1.3 }, { easing: 'sineOut' })
    .to(SECONDS, { position: hero.uiPosition.clone(), scale: 0.4 }, { easing: 'sineIn' })
    .call(() => {
      if (Game.mgr?.mainRole === hero) showGain(hero, SoundDefine.passskill_select21);
    })
    .destroySelf()
    .start();
}
