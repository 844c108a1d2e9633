import { Button, component, field, Label, Node, RichText, Skeleton, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { RoleId } from '#game/config/ids';
import { MAX_HERO_LEVEL, type RoleLvRow } from '#game/config/RoleLvCfg';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { GameUtil } from '#game/util/GameUtil';
import { fillList } from '../fillList';
import { loadImageIntoSprite } from '../loadImageIntoSprite';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { showAttributes } from '../showAttributes';
import { celebrateLevelUp, showMissingGoods } from '../upgradeFeedback';
import { showHeroSkeleton } from './showHeroSkeleton';

declare module '#game/framework/mvc/OpenArgs' {
  interface Views {
    'ui/ModeBackpackHero/M20_Pop_RoleInfo': M20_Pop_RoleInfo;
  }
}

/** Number of levels after which a hero gets another talent. */
const LEVELS_PER_TALENT = 5;

/** Shows the details of a hero: the attributes, the talents, and the price of an upgrade. */
@component('M20_Pop_RoleInfo')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class M20_Pop_RoleInfo extends Pop<MVC.OpenArgs<{ roleid: number }>> {
  @field(Label) title!: Label;
  @field(Sprite) ground!: Sprite;
  @field(Sprite) rarityImg!: Sprite;
  @field(Skeleton) figure!: Skeleton;
  @field(Skeleton) levelUp!: Skeleton;
  @field(Label) level!: Label;
  /** List of the attributes. The first child is the template for the rows. */
  @field(Node) attributes!: Node;
  /** List of the talents. The first child is the template for the rows. */
  @field(Node) talents!: Node;

  @field(Label) costTitle!: Label;
  @field(Sprite) fragmentIcon!: Sprite;
  @field(Label) fragments!: Label;
  @field(Node) coinLine!: Node;
  @field(Label) coins!: Label;

  @field(Button) btnUnlock!: Button;
  @field(Button) btnUpgrade!: Button;
  @field(Node) maxMark!: Node;
  @field(Node) btnVideo!: Node;
  @field(Label) videosLeft!: Label;
  @field(Label) mostFragments!: Label;
  @field(Node) wonElsewhere!: Node;

  private readonly mode = ModeBackpackHeroModel.instance;
  private rolecfg!: Readonly<RoleUnlockRow>;
  private curneedle!: Readonly<RoleLvRow>;

  private get isUnlocked(): boolean {
    return this.mode.roleIsUnlock(this.rolecfg.id);
  }

  private get fragmentCount(): number {
    return this.mode.fragmentsPack.has(this.rolecfg.id);
  }

  /** Possible fragment counts for watching a rewarded ad, and their weights. */
  private get weightedFragmentCounts(): number[][] {
    const { heroAfragmentWeight, heroBfragmentWeight } = Manager.vo.switchVo;
    return this.rolecfg.rarity === GameSeting.RarityType.A ? heroAfragmentWeight : heroBfragmentWeight;
  }

  private get watchedAdCountKey(): string {
    return `fragadcount${this.rolecfg.id}`;
  }

  private get adsLeftToday(): number {
    return Math.max(
      0,
      Manager.vo.switchVo.adGetHeroFragmentCount - this.mode.dailyAdpack.has(this.watchedAdCountKey),
    );
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Task_UpdateNextDayView, this.refresh, this);
  }

  override setInfo(): void {
    // `this.param` is the caller's whole `OpenArgs` object, which has its own `param`.
    const { roleid } = this.param.param;
    this.rolecfg = Cfg.RoleUnlock.get(roleid)!;
    const { roleName, rarity } = this.rolecfg;
    this.title.string = roleName;
    loadImageIntoSprite(this.ground, `img/ModeBackpackHero/bg_option_0${rarity}`);
    loadImageIntoSprite(this.rarityImg, GameSeting.getRarity(rarity).tagImg);
    loadImageIntoSprite(this.fragmentIcon, Cfg.CurrencyConfig.get(roleid)!.icon);
    void showHeroSkeleton(this.figure, roleid);
    this.refresh();
  }

  override onClickFrame(): void {
    this.close();
  }

  /** Click handler. Exchanges fragments for the hero. */
  unlockOnclick(): void {
    const { id, Count } = this.rolecfg;
    if (this.callClose || this.isUnlocked) return;
    if (this.fragmentCount < Count) {
      void AlertManager.showNormalTips('碎片不足~');
      return;
    }
    this.mode.useUpFragment(id, Count);
    this.mode.unlockRole(id);
    Notifier.send(ListenID.M20_RoleListChange);
    this.close();
  }

  /** Click handler. Upgrades the hero by one level in exchange for fragments and coins. */
  upgrade(): void {
    const { id } = this.rolecfg;
    const { lv, upgradeNeedle, upgradeCost } = this.curneedle;
    if (this.callClose || !this.isUnlocked || lv >= MAX_HERO_LEVEL) return;
    if (this.fragmentCount < upgradeNeedle) showMissingGoods(id, this.levelUp);
    else if (Manager.vo.knapsackVo.has(Item.Coin) < upgradeCost) showMissingGoods(Item.Coin, this.levelUp);
    else {
      void Manager.vo.knapsackVo.useUp(Item.Coin, upgradeCost);
      this.mode.upgradeRole(id);
      this.mode.useUpFragment(id, upgradeNeedle);
      this.refresh();
      celebrateLevelUp(this, this.levelUp, this.ground.node);
      Notifier.send(ListenID.M20_RoleChange);
    }
  }

  /** Gives the player random fragments of the hero. Called after the rewarded ad has been watched. */
  getRoleFrag(): void {
    const { id } = this.rolecfg;
    const num = GameUtil.getRandomByWeightInArray(this.weightedFragmentCounts, 1)[0] ?? 1;
    const { type, rarity } = Cfg.CurrencyConfig.get(id)!;
    this.mode.dailyAdpack.addGoods(this.watchedAdCountKey);
    this.mode.addFragment(id, num);
    const args = MVC.openArgs()
      .setParam({ data: [{ id, num, type, rarity }] })
      .setRetryUntilLoaded();
    UIManager.Open('ui/ModeBackpackHero/M20_Pop_GameRewardView', args);
    this.refresh();
  }

  private refresh(): void {
    const { id } = this.rolecfg;
    const lv = this.mode.getRoleLv(id);
    this.curneedle = Cfg.RoleLv.find({ roleId: id, lv })!;
    this.level.string = `${lv}/${MAX_HERO_LEVEL}`;
    showAttributes(this.attributes, this.curneedle.baseAtr, '+');
    this.showTalents();
    this.showCosts();
    this.updateAdButton();
  }

  private showTalents(): void {
    const talentIds = Cfg.RoleLv.find({ roleId: this.rolecfg.id, lv: MAX_HERO_LEVEL })!.buff;
    const talents = talentIds.flatMap((id) => Cfg.Buff.get(id) ?? []);
    fillList(this.talents, talents, (row, { desc = '', icon = '' }, i) => {
      const lv = Math.max(LEVELS_PER_TALENT * i, 1);
      loadImageIntoSprite(row.getComByChild(Sprite, 'icon')!, icon);
      row.getComByChild(RichText, 'desc')!.text = desc;
      row.getComByChild(Label, 'level')!.string = formatStr('等级%d', lv);
      row.opacity = this.isUnlocked && this.curneedle.lv >= lv ? 255 : 190;
    });
  }

  private showCosts(): void {
    const { isUnlocked, fragmentCount, curneedle } = this;
    const isLast = curneedle.lv >= MAX_HERO_LEVEL;
    const neededFragments = isUnlocked ? curneedle.upgradeNeedle : this.rolecfg.Count;
    this.costTitle.string = isUnlocked ? '升级消耗' : '解锁消耗';
    this.fragments.string = `${fragmentCount}/${neededFragments}`;
    this.coinLine.setActive(isUnlocked);
    this.coins.string = `${Manager.vo.knapsackVo.has(Item.Coin)}/${Math.floor(curneedle.upgradeCost)}`;
    this.btnUnlock.node.setActive(!isUnlocked);
    this.btnUpgrade.node.setActive(isUnlocked && !isLast);
    this.maxMark.setActive(isLast);
  }

  private updateAdButton(): void {
    const isOnlyInChallenge = this.rolecfg.id === RoleId.ChallengeHero && !this.isUnlocked;
    const { adsLeftToday } = this;
    this.wonElsewhere.setActive(isOnlyInChallenge);
    this.btnVideo.setActive(!isOnlyInChallenge && adsLeftToday > 0);
    this.videosLeft.string = formatStr(
      '今日剩余:%d/%d',
      adsLeftToday,
      Manager.vo.switchVo.adGetHeroFragmentCount,
    );
    this.mostFragments.string = formatStr('最多获得%d个碎片', this.weightedFragmentCounts[0].at(-1));
  }
}
