import { component, field, Label, Node, RichText, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { formatStr } from '#game/language/formatStr';
import { loadImageIntoSprite } from '#game/module/lobby/loadImageIntoSprite';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { getEquipmentVariantUnlockLevel } from '../game/getEquipmentVariantUnlockLevel';

interface CatalogEntry {
  title?: string;
  name: string;
  desc: string;
  icon: string;
  rarity: number;
}

/** The entries of each tab, and the text above them. */
const CATALOG_TABS: { text: string; getEntries: () => CatalogEntry[] }[] = [
  {
    text: '装备合成等级4级时可以选择',
    getEntries: () =>
      Cfg.EquipMergeLv.filter({ lv: 4 })
        .filter(({ desc, skill }) => desc && skill)
        .map(({ equipId, name, desc = '', icon, rarity }) => {
          const equipment = Cfg.RoleUnlock.get(equipId)!;
          const level = getEquipmentVariantUnlockLevel(equipment);
          const title = level > 1 ? formatStr('%s %d级起', equipment.roleName, level) : equipment.roleName;
          return { title, name, desc, icon, rarity };
        }),
  },
  {
    text: '可镶嵌在装备上，提升装备合成等级可继承',
    getEntries: () =>
      Cfg.RoleUnlock.filter({ type: RoleType.Gem })
        .sort((a, b) => b.rarity - a.rarity)
        .flatMap(({ id, icon = '', rarity }) => {
          const gem = Cfg.EquipMergeLv.find({ equipId: id });
          const title = GameSeting.getRarity(rarity).name;
          return gem ? { title, name: gem.name, desc: gem.desc ?? '', icon, rarity } : [];
        }),
  },
];

/** Shows all advanced variants of equipment, and all gems. */
@component('M20_Equip_MergeInfo')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Equip_MergeInfo extends Pop {
  @field([Node]) lists: Node[] = [];

  override setInfo(): void {
    this.loadList(0);
  }

  onClickToggle(_toggle: unknown, tab: string): void {
    this.loadList(Number(tab));
  }

  loadList(tab: number): void {
    this.lists.forEach((list, i) => {
      list.setActive(i === tab);
    });
    const { text, getEntries } = CATALOG_TABS[tab];
    this.labelArr[0].string = text;
    const content = this.lists[tab].getChildByPath('view/content')!;
    if (content.childCount > 1) return;
    getEntries().forEach(({ title, name, desc, icon, rarity }, i) => {
      const card = content.findOrAddChild(i);
      const { blockImg, tagImg } = GameSeting.getRarity(rarity);
      card.getComByChild(Label, 'title')!.string = title ?? '';
      card.getComByChild(Label, 'name')!.string = name;
      card.getComByChild(RichText, 'desc')!.text = desc;
      loadImageIntoSprite(card.getComByPath(Sprite, 'reward/icon')!, icon);
      loadImageIntoSprite(card.getComByPath(Sprite, 'reward/bg')!, blockImg);
      loadImageIntoSprite(card.getComByChild(Sprite, 'tag')!, tagImg);
    });
  }

  override onClickFrame(): void {
    this.close();
  }
}
