import { component, field, Label, Node, RichText, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { BuffId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { formatStr } from '#game/language/formatStr';
import { LanguageFun } from '#game/language/LanguageFun';
import { loadImageIntoSprite } from '#game/module/lobby/loadImageIntoSprite';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import type { M20Prop_Equip } from '../game/items/M20Prop_Equip';
import type { SwallowData } from '../game/items/swallowEquipment';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_EquipMergeInfo': M20_Pop_EquipMergeInfo;
  }
}

/** Attributes that the equipment's table row doesn't list. They are only shown if they aren't 0. */
const ATTRIBUTES_SHOWN_IF_NOT_ZERO = [
  Attribute.hpequip,
  Attribute.healequip,
  Attribute.healeratequip,
  Attribute.shieldequip,
  Attribute.silvercoinequip,
];

const LIST_LINE_PREFIX = '<outline color=black width=4> · </outline>';
const CONSUMED_EQUIPMENT_TEXT_COLOR = '#d53c3c';

/** Details of a piece of equipment in the backpack: its stats, its gems and its buffs. */
@component('M20_Pop_EquipMergeInfo')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_EquipMergeInfo extends Pop<M20Prop_Equip> {
  @field(Label) itemName!: Label;
  @field(Label) lv!: Label;
  @field(Node) eq!: Node;
  @field(Node) gemStones!: Node;
  /** Contains a row for each attribute. */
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
    loadImageIntoSprite(this.eq.getComByChild(Sprite, 'icon')!, mergeCfg.icon);
    this.gemStones.children.forEach((slot, i) => {
      slot.setActive(i < mergeCfg.lv);
      loadImageIntoSprite(slot.getComByChild(Sprite, 'gem')!, gemStones[i]?.gemCfg.res ?? '');
    });
    const ownDescriptions = mergeCfg.desc ?? roleCfg.packDesc ?? roleCfg.desc ?? [];
    const texts = [ownDescriptions, ...gemStones.map(({ gemCfg }) => gemCfg.desc ?? [])].flat();
    const lines = texts.map((desc) => LIST_LINE_PREFIX + LanguageFun.check(desc));
    this.desc.text = [...lines, ...this.getBuffTexts(item), ...this.getSwallowedEquipmentTexts(item)].join(
      '\r\n',
    );
    this.showStats(item);
  }

  /** Shows all attributes that aren't 0. */
  private showStats(item: M20Prop_Equip): void {
    this.equipSpec1Node.hideAllChildren();
    const attributeTexts = [
      ...item.equipCfg.baseAtr,
      ...ATTRIBUTES_SHOWN_IF_NOT_ZERO.map((attribute) => [attribute, 0] as const),
    ]
      .map(([attribute, value]) => [attribute, item.getExhibitMsg(attribute, value)] as const)
      .filter(([, text]) => Number.parseFloat(text) !== 0);
    attributeTexts.forEach(([attribute, text], i) => {
      const line = this.equipSpec1Node.findOrAddChild(i).setActive(true);
      const { name, icon = '' } = Cfg.Gameatr.get(attribute)!;
      loadImageIntoSprite(line.getComByChild(Sprite, 'icon')!, icon);
      line.getComByChild(Label, 'atrname')!.string = name;
      line.getComByChild(RichText, 'val')!.text = `<outline color=black width=3>${text}</outline>`;
    });
  }

  private getBuffTexts({ buffMgr }: M20Prop_Equip): string[] {
    return (buffMgr?.bufflist ?? []).flatMap(({ cutVo: { desc, rarity }, buffLayer }) => {
      if (!desc) return [];
      const { colorStr } = GameSeting.getRarity(rarity);
      const stackText = buffLayer > 1 ? `<outline color=black width=2>x${buffLayer}</outline>` : '';
      return `${LIST_LINE_PREFIX}<color=${colorStr}>${LanguageFun.check(desc)}</color>${stackText}`;
    });
  }

  private getSwallowedEquipmentTexts({ buffMgr }: M20Prop_Equip): string[] {
    const { SwallowIDs = [] } = (buffMgr?.get(BuffId.SharkAbility)?.tempData ?? {}) as SwallowData;
    return SwallowIDs.map((id) => {
      const name = LanguageFun.check(Cfg.EquipMergeLv.get(id)?.name ?? '');
      return `${LIST_LINE_PREFIX}<color=${CONSUMED_EQUIPMENT_TEXT_COLOR}>${LanguageFun.check('已吞噬')} - ${name}</color>`;
    });
  }

  override onClickFrame(): void {
    this.close();
  }
}
