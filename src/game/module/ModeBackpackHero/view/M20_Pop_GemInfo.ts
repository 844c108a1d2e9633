import { component, field, Label, RichText, Sprite } from '#engine';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { LanguageFun } from '#game/language/LanguageFun';
import { loadImageIntoSprite } from '#game/module/lobby/loadImageIntoSprite';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { ReactionType } from '../game/definitions';

/** Parameters of the view. They describe a gem in the backpack, or an item that the player can win. */
export interface GemInfoParam {
  isActive: boolean;
  gemCfg: Readonly<EquipMergeLvRow>;
  roleCfg: Readonly<RoleUnlockRow>;
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_GemInfo': M20_Pop_GemInfo;
  }
}

/** Shows the description of a gem, or of an item from an egg. */
@component('M20_Pop_GemInfo')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_GemInfo extends Pop<GemInfoParam> {
  @field(Label) Label_title!: Label;
  @field(RichText) desc!: RichText;
  @field(Sprite) equip_icon!: Sprite;

  override setInfo(): void {
    const { isActive, gemCfg, roleCfg } = this.param;
    if (!isActive) {
      this.close();
      return;
    }
    const isDisguised = roleCfg.id === ReactionType.MagicallyChange && gemCfg.equipId !== roleCfg.id;
    const suffix = isDisguised ? LanguageFun.check('(幻化)') : '';
    this.Label_title.string = LanguageFun.check(gemCfg.name) + suffix;
    // Eggs may also contain equipment, whose description is in another table row.
    this.desc.text = gemCfg.desc ?? roleCfg.desc ?? '';
    loadImageIntoSprite(this.equip_icon, gemCfg.res);
  }

  override onClickFrame(): void {
    this.close();
  }
}
