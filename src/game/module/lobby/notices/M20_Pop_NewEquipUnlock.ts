/*
 * Fills a popup with the name, icon and rarity frame of the `RoleUnlock` row given by `id`. A
 * click on the frame closes it, and the follow-up work happens in `onClose`: first the caller's
 * callback, then possibly a guide hint on the equipment tab, then possibly the rating request.
 */
import { component, field, Label, Sprite } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { GuideStep } from '#game/vo/GuideStep';
import { loadImageIntoSprite } from '../loadImageIntoSprite';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { Tab } from '../tabs';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_NewEquipUnlock': M20_Pop_NewEquipUnlock;
  }
}

/** The player is asked to rate the game after passing this chapter of the backpack battle. */
const CHAPTER_BEFORE_RATING_REQUEST = 5;

/** Announces a new piece of equipment. */
@component('M20_Pop_NewEquipUnlock')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_NewEquipUnlock extends Pop<{ id: number; cb?: () => void }> {
  @field(Sprite) icon!: Sprite;
  @field(Sprite) frame!: Sprite;
  @field(Label) equipName!: Label;

  override setInfo(): void {
    // The row is destructured without a check, so `id` must exist in the table.
    const { icon = '', roleName, rarity } = Cfg.RoleUnlock.get(this.param.id)!;
    this.equipName.string = roleName;
    loadImageIntoSprite(this.icon, icon);
    loadImageIntoSprite(this.frame, GameSeting.getRarity(rarity).blockImg);
  }

  override onClickFrame(): void {
    this.close();
  }

  override onClose(): void {
    super.onClose();
    this.param.cb?.();
    const menu = Notifier.call(CallID.M20_GetMenuView);
    // The hint needs the lobby menu, because it points at one of its tab nodes.
    if (menu && Manager.vo.userVo.guideIndex === GuideStep.OpenFightTab && UIManager.queue.length <= 1) {
      const targetNode = menu.toggleContainer.toggleItems[Tab.Equip].node;
      Notifier.send(ListenID.Common_Guide_Forcus, { targetNode });
    }
    const { curPassLv } = ModeBackpackHeroModel.instance.rVo;
    // The chapter must match exactly, so passing chapter 6 ends the requests. `M3_PopLikeGameView`
    // clears `ispoplikegame` once the player answers, but closing it by its frame leaves the flag
    // set.
    if (
      curPassLv === CHAPTER_BEFORE_RATING_REQUEST &&
      quorinSdk.isGoogleAndroid &&
      Manager.vo.userVo.ispoplikegame
    ) {
      UIManager.OpenInQueue('ui/ModeCatGame/M3_PopLikeGameView');
    }
  }
}
