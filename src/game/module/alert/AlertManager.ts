import { host, isValid, Label, type Node, Overflow, type Point, Sprite, tween, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { NodePool } from '#game/module/pool/NodePool';
import { SettingModel } from '#game/module/setting/SettingModel';
import { GameUtil } from '#game/util/GameUtil';
import { AlertQueue } from './AlertQueue';
import type { CommonAlertParams } from './CommonAlert';
import { DialogBox } from './DialogBox';
import { type HurtTipOptions, showHurtNumber } from './hurtNumber';
import { type ItemAlertParams, ItemAlertType, itemAlertKey } from './itemAlertMute';
import { keepPlaces } from './keepPlaces';
import { NormalTips } from './NormalTips';
import type { SelectAlertParams } from './SelectAlert';
import { TipPool } from './TipPool';

export enum AlertType {
  COMMON = '0',
  SELECT = '1',
}

export interface NormalTipOptions {
  /** A reward's currency: its icon stands before the text. */
  currencyID?: number;
  /** Seconds of each rise. */
  time?: number;
  /** How far it rises. */
  ydis?: number;
  pos?: Point;
  parent?: Node;
  /** Seconds that it stands. */
  delayTime?: number;
  isgameUI?: boolean;
}

interface Flight {
  rise: number;
  riseTime: number;
  /** Seconds of its fading in; without them it is there at once. */
  appear?: number;
  hold: number;
  leave: number;
  leaveTime: number;
}

/** Rises, stands, and leaves upward. */
function fly(tip: Node, flight: Flight, done: () => void): void {
  const coming = [tween(tip).by(flight.riseTime, { y: flight.rise })];
  if (flight.appear) coming.push(tween(tip).to(flight.appear, { opacity: 255 }));
  tween(tip)
    .parallel(...coming)
    .delay(flight.hold)
    .by(flight.leaveTime, { y: flight.leave, opacity: -254 })
    .call(done)
    .start();
}

const layer = (name: MVC.eUILayer): Node => UIManager.layerRoots(name);

/** Of the text in its bubble. */
const DESCRIPTION_WIDTH = 260;

/** Every short text and every question that the game puts before the player. */
export class AlertManager {
  private static readonly tips = new TipPool('ui/common/alert/tip');
  private static readonly gameTips = new TipPool('ui/common/alert/gametip');
  private static readonly descriptions = new TipPool('ui/common/alert/AlertDesc');
  private static readonly poppingTexts = new TipPool('ui/common/alert/TipsText');
  private static readonly alerts: Record<AlertType, AlertQueue> = {
    [AlertType.COMMON]: new AlertQueue('ui/common/alert/CommonAlert'),
    [AlertType.SELECT]: new AlertQueue('ui/common/alert/SelectAlert'),
  };
  /** The one-at-a-time tip on its way, from its request on. */
  private static single: { tip?: Node } | null = null;

  /** Whether a one-at-a-time tip may come; the last one may have gone with the view that it stood on. */
  private static get canShow(): boolean {
    return !AlertManager.single || AlertManager.single.tip?.isValid === false;
  }

  /** A message that rises and fades. */
  static async showNormalTips(text: string, asked: NormalTipOptions = {}): Promise<void> {
    const options = keepPlaces(asked);
    const pool = options.isgameUI ? AlertManager.gameTips : AlertManager.tips;
    const tip = await pool.take();
    if (!tip) return;
    const currency = options.currencyID ? Cfg.CurrencyConfig.get(options.currencyID) : undefined;
    AlertManager.showTipIcon(tip, currency?.icon);
    tip.getComponent(NormalTips)!.setText(text);
    tip.parent = isValid(options.parent) ? options.parent! : layer(MVC.eUILayer.Guide);
    tip.position = options.pos ?? Vec2.ZERO;
    const rise = options.ydis || 50;
    const time = options.time || 0.3;
    const hold = options.delayTime || 1;
    const flight = { rise, riseTime: time, hold, leave: 2 * rise, leaveTime: time };
    fly(tip, flight, () => pool.put(tip));
  }

  /** As `showNormalTips`, but dropped while another of its kind is on its way. */
  static async showNormalTipsOnce(
    text: string,
    parent?: Node | null,
    time = 0.7,
    rise = 50,
    position: Point = Vec2.ZERO,
  ): Promise<void> {
    if (!AlertManager.canShow) return;
    const { x, y } = position;
    const single: { tip?: Node } = {};
    AlertManager.single = single;
    const tip = await AlertManager.tips.take();
    if (!tip) {
      AlertManager.single = null;
      return;
    }
    single.tip = tip;
    AlertManager.showTipIcon(tip);
    tip.getComponent(NormalTips)!.setText(text);
    tip.parent = isValid(parent) ? parent! : layer(MVC.eUILayer.Tips);
    tip.setPosition(x, y);
    const flight = { rise, riseTime: time, appear: 0.4, hold: 0.5, leave: rise, leaveTime: time };
    fly(tip, flight, () => {
      AlertManager.tips.put(tip);
      AlertManager.single = null;
    });
  }

  /** A bubble that explains what was touched. */
  static async showAlertDesc(text: string, { x, y }: Point = Vec2.ZERO): Promise<void> {
    const tip = await AlertManager.descriptions.take();
    if (!tip) return;
    const { label } = tip.getComponent(NormalTips)!.setText(text);
    label.overflow = label.string.length > 6 ? Overflow.RESIZE_HEIGHT : Overflow.NONE;
    label.node.width = DESCRIPTION_WIDTH;
    tip.setAttribute({ group: 'UI', parent: layer(MVC.eUILayer.Guide) });
    tip.setPosition(x * 0.8, y);
    const flight = { rise: 30, riseTime: 0.3, appear: 0.4, hold: 0.6, leave: 50, leaveTime: 0.3 };
    fly(tip, flight, () => AlertManager.descriptions.put(tip));
  }

  /** A damage or heal number over a fighter. */
  static showHurtTips(value: number | string, options: HurtTipOptions = {}, isCrit = false): void {
    if (SettingModel.instance.toggle.hurtTips) showHurtNumber(value, keepPlaces(options), isCrit);
  }

  /** What a fighter says. */
  static showDialogBox(text: string | number, asked: HurtTipOptions = {}): void {
    if (!SettingModel.instance.toggle.hurtTips) return;
    const options = keepPlaces(asked);
    const item = NodePool.spawn('ui/common/DialogBox');
    item.setNodeAssetFinishCall((node) => {
      const parent = options.parent ?? Game.mgr?.topUINode;
      if (!node || !parent?.isValid) return NodePool.despawn(item);
      const { group } = parent;
      node.setAttribute({ opacity: 255, angle: 0, group, position: new Vec2(0, 100), ...options, parent });
      node.getComponent(DialogBox)!.string = String(text);
    });
  }

  /** A short word that pops out of a fighter ("格挡!"). */
  static async showTipsText(text: string, asked: { parent: Node; [name: string]: unknown }): Promise<void> {
    const attributes = keepPlaces(asked);
    const pool = AlertManager.poppingTexts;
    const node = await pool.take();
    if (!node) return;
    if (!isValid(attributes.parent)) return pool.put(node);
    node.setAttribute({ active: false, opacity: 255, angle: 0, ...attributes });
    node.getComponent(Label)!.string = text;
    Game.tween(node)
      .set({ active: true, scale: 0, opacity: 255 })
      .to(0.2, { scale: 1 })
      .delay(0.2)
      .by(0.3, { opacity: -255, scale: -2, y: 80 })
      .call(() => pool.put(node))
      .start();
  }

  static showAlert(type: AlertType, params: object): void {
    AlertManager.alerts[type]?.show(params);
  }

  static showCommonAlert(params: CommonAlertParams): void {
    AlertManager.showAlert(AlertType.COMMON, params);
  }

  static showSelectAlert(params: SelectAlertParams): void {
    AlertManager.showAlert(AlertType.SELECT, params);
  }

  /** An alert view tells that it has closed, so that the next of its kind may open. */
  static alertClosed(type: AlertType): void {
    AlertManager.alerts[type].closed();
  }

  /** Asks about an item, unless the player has muted that question for today. */
  static showItemAlert(params: ItemAlertParams): void {
    const asked = params.type === ItemAlertType.NotEnough ? { ...params, confirm: () => {} } : params;
    const today = GameUtil.dateFormat(host.now());
    if (Manager.storage.getString(itemAlertKey(params)) === today) asked.confirm?.();
    else UIManager.Open('ui/common/alert/ItemAlert', MVC.openArgs().setParam(asked));
  }

  /** Explains what stands at a place of the screen. */
  static showCommonTips(str: string, worldPos: Point, maxWidth = 250, fontSize = 16): void {
    const params = keepPlaces({ str, worldPos, maxWidth, fontSize });
    UIManager.Open('ui/common/CommonTipsView', MVC.openArgs().setParam(params).setIsNeedLoading(false));
  }

  static showCommonGetResourceConfirmView(params: object): void {
    UIManager.Open('ui/common/CommonGetResourceConfirmView', MVC.openArgs().setParam(params));
  }

  /** Shows nothing: fighters and pages tell their changes themselves. */
  static showPropertyChange(_nodes: Node[], _changes: object, _offset: Point = Vec2.ZERO): void {}

  private static showTipIcon(tip: Node, icon?: string): void {
    const sprite = tip.getComByPath(Sprite, 'bg/icon');
    if (!sprite) return;
    sprite.node.setActive(!!icon);
    if (icon) Manager.loader.loadSpriteToSprit(icon, sprite, tip);
  }
}

export { ItemAlertType };
