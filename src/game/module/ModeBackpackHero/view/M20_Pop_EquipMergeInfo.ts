import { component, field, Label, Node, RichText, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { BuffId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { formatStr } from '#game/language/formatStr';
import { LanguageFun } from '#game/language/LanguageFun';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { M20Prop_Equip } from '../game/items/M20Prop_Equip';
import type { Stomach } from '../game/items/swallow';
import { paint } from '../paint';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_EquipMergeInfo': M20_Pop_EquipMergeInfo;
  }
}

/** What a piece may give beside the figures of its row. */
const GIFTS = [
  Attribute.hpequip,
  Attribute.healequip,
  Attribute.healeratequip,
  Attribute.shieldequip,
  Attribute.silvercoinequip,
];

const BULLET = '<outline color=black width=4> · </outline>';
const EATEN = '#d53c3c';

/** What a piece in the pack can do: its figures, its gems, and what strengthens it. */
@component('M20_Pop_EquipMergeInfo')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_EquipMergeInfo extends Pop<M20Prop_Equip> {
  @field(Label) itemName!: Label;
  @field(Label) lv!: Label;
  @field(Node) eq!: Node;
  @field(Node) gemStones!: Node;
  /** A line for each figure. */
  @field(Node) equipSpec1Node!: Node;
  @field(RichText) desc!: RichText;

  override setInfo(): void {
    const item = this.param;
    if (!item.isValid || !item.equipCfg) {
      this.close();
      return;
    }
    const { mergeCfg, roleCfg, gemStones } = item;
    this.itemName.string = mergeCfg.name;
    this.lv.string = formatStr('合成.Lv%d', mergeCfg.lv);
    paint(this.eq.getComByChild(Sprite, 'icon')!, mergeCfg.icon);
    this.gemStones.children.forEach((slot, i) => {
      slot.setActive(i < mergeCfg.lv);
      paint(slot.getComByChild(Sprite, 'gem')!, gemStones[i]?.gemCfg.res ?? '');
    });
    const own = mergeCfg.desc ?? roleCfg.packDesc ?? roleCfg.desc ?? [];
    const texts = [own, ...gemStones.map(({ gemCfg }) => gemCfg.desc ?? [])].flat();
    const lines = texts.map((desc) => BULLET + LanguageFun.check(desc));
    this.desc.text = [...lines, ...this.buffLines(item), ...this.eatenLines(item)].join('\r\n');
    this.showFigures(item);
  }

  /** Those that aren't 0. */
  private showFigures(item: M20Prop_Equip): void {
    this.equipSpec1Node.hideAllChildren();
    const figures = [...item.equipCfg.baseAtr, ...GIFTS.map((attribute) => [attribute, 0] as const)]
      .map(([attribute, value]) => [attribute, item.getExhibitMsg(attribute, value)] as const)
      .filter(([, text]) => Number.parseFloat(text) !== 0);
    figures.forEach(([attribute, text], i) => {
      const line = this.equipSpec1Node.findOrAddChild(i).setActive(true);
      const { name, icon = '' } = Cfg.Gameatr.get(attribute)!;
      paint(line.getComByChild(Sprite, 'icon')!, icon);
      line.getComByChild(Label, 'atrname')!.string = name;
      line.getComByChild(RichText, 'val')!.text = `<outline color=black width=3>${text}</outline>`;
    });
  }

  private buffLines({ buffMgr }: M20Prop_Equip): string[] {
    return (buffMgr?.bufflist ?? []).flatMap(({ cutVo: { desc, rarity }, buffLayer }) => {
      if (!desc) return [];
      const { colorStr } = GameSeting.getRarity(rarity);
      const layers = buffLayer > 1 ? `<outline color=black width=2>x${buffLayer}</outline>` : '';
      return `${BULLET}<color=${colorStr}>${LanguageFun.check(desc)}</color>${layers}`;
    });
  }

  private eatenLines({ buffMgr }: M20Prop_Equip): string[] {
    const { SwallowIDs = [] } = (buffMgr?.get(BuffId.Swallows)?.tempData ?? {}) as Stomach;
    return SwallowIDs.map((id) => {
      const name = LanguageFun.check(Cfg.EquipMergeLv.get(id)?.name ?? '');
      return `${BULLET}<color=${EATEN}>${LanguageFun.check('已吞噬')} - ${name}</color>`;
    });
  }

  override onClickFrame(): void {
    this.close();
  }
}
