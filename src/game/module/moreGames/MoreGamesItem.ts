import { component, field, Label, Node, RichText, Sprite } from '#engine';
import { GridViewCell } from '#game/component/gridview/GridViewCell';
import { VideoButton } from '#game/component/UI/rewardButtons';
import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { requestFight } from '#game/module/fight/requestFight';
import { getAdProgressText, getLevelName, getUnlockConditionText, showLevelIcon } from './levelDisplay';
import { MoreGames } from './MoreGames';
import { closeLevelLists } from './startLevel';

const { CHAINS, PICKUPBULLETS } = Game.Mode;

/** A list entry for a challenge level, which costs energy to play. Rewarded ads can unlock the level early. */
@component('MoreGamesItem')
export class MoreGamesItem extends GridViewCell<Readonly<BagModeLvRow>> {
  @field(Label) level_id!: Label;
  @field(Label) title!: Label;
  @field(Sprite) icon!: Sprite;
  @field(Sprite) tagbg!: Sprite;
  @field(Label) lockTips!: Label;
  @field(Node) openGame!: Node;
  @field(VideoButton) video!: VideoButton;
  @field(RichText) num!: RichText;
  @field(Node) notUnlock!: Node;

  private row!: Readonly<BagModeLvRow>;

  override onRefresh(row: Readonly<BagModeLvRow>): void {
    if (MoreGames.isMiniGame(row)) return;
    this.row = row;
    this.level_id.string = formatStr('第%d关', row.lvid % 1000);
    this.title.string = getLevelName(row);
    showLevelIcon(row, this.icon, this);
    const tag = `img/ModeBulletsRebound/img_wzbt0${row.type === PICKUPBULLETS ? 1 : 2}`;
    void Manager.loader.loadSpriteToSprit(tag, this.tagbg, this.node);
    this.updateLockState();
  }

  /** Click handler. Pays the energy and starts the level. */
  play(): void {
    const { lvid } = this.row;
    void requestFight(CHAINS, () =>
      Game.payEnergyAndStart(() => {
        Game.openFight(CHAINS, { id: lvid });
        closeLevelLists();
      }),
    );
  }

  tellLock(): void {
    void AlertManager.showNormalTips(getUnlockConditionText(this.row));
  }

  /** Click handler for the ad button, called after the player has watched the ad. */
  onVideo(): void {
    MoreGames.countAdTowardsUnlock(this.row);
    this.updateLockState();
  }

  private updateLockState(): void {
    const { row } = this;
    const isOpen = MoreGames.isUnlocked(row);
    const isUnlockableByAds = !isOpen && MoreGames.getRequiredAdCount(row) > 0;
    this.lockTips.string = getUnlockConditionText(row);
    this.lockTips.node.setActive(!isOpen);
    this.openGame.setActive(isOpen);
    this.openGame.getComByPath(Label, 'price/cost')!.string = String(Manager.vo.switchVo.fightStamina);
    this.video.node.setActive(isUnlockableByAds);
    this.video.eventPram = { unlockID: MoreGames.getLevelKey(row) };
    this.num.text = getAdProgressText(row);
    this.notUnlock.setActive(!isOpen && !isUnlockableByAds);
  }
}
