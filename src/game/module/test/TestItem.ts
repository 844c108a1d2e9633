import { Button, component, field, Label, Sprite } from '#engine';
import { GridViewCell } from '#game/component/gridview/GridViewCell';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { getBackpackWorld } from './getBackpackWorld';

/** Lets testers add any number of an item to the backpack during a battle. */
@component('TestItem')
export class TestItem extends GridViewCell<Readonly<EquipMergeLvRow>> {
  @field(Label) itemName!: Label;
  @field(Label) itemCount!: Label;
  @field(Sprite) itemIcon!: Sprite;
  @field(Button) leftBtn!: Button;

  private row!: Readonly<EquipMergeLvRow>;
  private count = 1;
  private onItemAdded: (() => void) | undefined;

  override onRefresh(row: Readonly<EquipMergeLvRow>): void {
    this.setdata(row);
  }

  setdata(row: Readonly<EquipMergeLvRow>): void {
    this.row = row;
    this.itemName.string = row.name;
    void Manager.loader.loadSpriteToSprit(row.icon, this.itemIcon, this.node);
    this.setCount(1);
  }

  setCloseCallBack(added: () => void): void {
    this.onItemAdded = added;
  }

  /** Click handler for all buttons. `data` is "minus", "plus" or "get". */
  onBtn(_event: unknown, data: string): void {
    if (data === 'minus') this.setCount(this.count - 1);
    if (data === 'plus') this.setCount(this.count + 1);
    if (data === 'get') this.add();
  }

  private add(): void {
    const pack = getBackpackWorld()?.packView;
    if (!pack) {
      void AlertManager.showNormalTips('请在战斗背包页面设置');
      return;
    }
    for (let i = 0; i < this.count; i++) {
      void pack.newProp(this.row).then((item) => {
        pack.setInSpareBox(item);
        pack.checkViewoUnLock(item);
      });
    }
    this.onItemAdded?.();
  }

  private setCount(count: number): void {
    this.count = count;
    this.itemCount.string = count;
    this.leftBtn.interactable = count > 1;
  }
}
