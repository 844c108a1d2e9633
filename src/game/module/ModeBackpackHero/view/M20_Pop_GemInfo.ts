import { component, field, Label, RichText, Sprite } from '#engine';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { LanguageFun } from '#game/language/LanguageFun';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { ReactionType } from '../game/kinds';
import { paint } from '../paint';

/** A gem, or something that could be won. */
export interface ShownGem {
  isActive: boolean;
  gemCfg: Readonly<EquipMergeLvRow>;
  roleCfg: Readonly<RoleUnlockRow>;
}

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_GemInfo': M20_Pop_GemInfo;
  }
}

/** What a gem does. */
@component('M20_Pop_GemInfo')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_GemInfo extends Pop<ShownGem> {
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
    // Eggs hold equipment, too.
    this.desc.text = gemCfg.desc ?? roleCfg.desc ?? '';
    paint(this.equip_icon, gemCfg.res);
  }

  override onClickFrame(): void {
    this.close();
  }
}
