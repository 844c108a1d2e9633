import { Color, isValid, Label, LabelOutline, type Node, Sprite, tween } from '#engine';
import type { Figures, M20Prop, Reaction } from '../../game/items/M20Prop';
import { ReactionType } from '../../game/kinds';
import type { M20_PackBlockItem } from '../../game/M20_PackBlockItem';
import { paint } from '../../paint';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';

const STATS: readonly (keyof Figures)[] = ['Atk', 'Hp', 'Def'];
const ICONS = 'img/ModeBackpackHero/';
const GAIN = { color: new Color(96, 224, 72), outline: Color.hex('#0F570A'), icon: `${ICONS}icon_shengji` };
const LOSS = { color: new Color(255, 90, 80), outline: Color.hex('#570A0A'), icon: `${ICONS}icon_xiajiang` };
/** How much larger those grow that a thing could be merged with. */
const PULSE = 1.1;

/** Tells what the pack does for the home, and what would change if the player let go now. */
export class Preview {
  /** Who moves because of the thing in the hand, and how large he is otherwise. */
  private readonly stirred = new Map<Node, number>();

  constructor(private readonly view: M20_Fight_PackView) {}

  private row(stat: keyof Figures): Node {
    return this.view.stats.getChildByName(stat)!;
  }

  /** The sums over the pack. */
  resetFigure(): void {
    const { arr } = this.view.propList;
    for (const stat of STATS) {
      const sum = arr.reduce((total, { figureData }) => total + figureData[stat], 0);
      const row = this.row(stat);
      row.getComByChild(Label, 'num')!.string = `${Math.round(sum)}/s`;
      row.getChildByName('add')!.setActive(false);
      tween(row).stopLast().to(0.1, { scale: 1 }).start();
    }
  }

  /** What would come of the thing on these cells. */
  show(
    item: M20Prop,
    cells: readonly M20_PackBlockItem[],
    isPlaceable: boolean,
    reaction: Reaction | undefined,
  ): void {
    this.calm();
    this.checkFigure(item, cells, isPlaceable, reaction);
    this.onCheckPoitSwitch(item, cells);
    this.announce(reaction);
  }

  /** Whom it strengthens from there, and with whom it could be merged. At the end, when it lies there, they show it. */
  onCheckPoitSwitch(
    item: M20Prop,
    cells: readonly M20_PackBlockItem[],
    phase: 'move' | 'end' = 'move',
  ): void {
    const helped = [...item.checkBuffEffect(cells)];
    if (phase === 'end') {
      for (const { node } of helped)
        void this.view.showFigure('bones/ui/fx_up', { position: node.position }, {}, 1);
      return;
    }
    this.mark(helped);
    for (const other of this.view.allList) {
      const isTwin = other !== item && other.nextLv && other.mergeCfg === item.mergeCfg;
      if (isTwin) this.pulse(other.figure, other.artScale);
    }
  }

  /** Nothing is in the hand any more. */
  hide(): void {
    this.calm();
    this.mark([]);
    this.announce(undefined);
    this.resetFigure();
  }

  /** By how much the pack would do more or less for the home. */
  checkFigure(
    item: M20Prop,
    cells: readonly M20_PackBlockItem[],
    isPlaceable: boolean,
    reaction: Reaction | undefined,
  ): void {
    if (reaction) {
      this.showChanges(...this.outcomeOf(item, reaction));
      return;
    }
    const replaced = isPlaceable ? this.occupantsOf(cells) : [];
    for (const { figure, artScale } of replaced) this.wobble(figure, artScale);
    this.showChanges(isPlaceable ? [item.figureData] : [], replaced);
  }

  private occupantsOf(cells: readonly M20_PackBlockItem[]): M20Prop[] {
    const leaving = new Set(cells.map(({ equipmentID }) => equipmentID));
    return this.view.propList.arr.filter(({ ID }) => leaving.has(ID));
  }

  /** What the pack gains and loses for sure: of gems' work only the cake's target, which becomes something else. */
  private outcomeOf(item: M20Prop, { item: target, type }: Reaction): [gained: Figures[], lost: M20Prop[]] {
    if (!this.view.propList.has(target.ID)) return [[], []];
    if (type === ReactionType.Upgrade) return [[item.figureNextData], [target]];
    if (type === ReactionType.SWALLOW) return [[item.figureData], []];
    return [[], type === ReactionType.MOONCAKE ? [target] : []];
  }

  private showChanges(gained: readonly Figures[], lost: readonly M20Prop[]): void {
    for (const stat of STATS) {
      const more = gained.reduce((sum, figures) => sum + figures[stat], 0);
      const change = Math.round(lost.reduce((sum, { figureData }) => sum - figureData[stat], more));
      const row = this.row(stat);
      const add = row.getChildByName('add')!.setActive(change !== 0);
      tween(row).stopLast().to(0.1, { scale: 1 }).start();
      if (change === 0) continue;
      const look = change > 0 ? GAIN : LOSS;
      add.color = look.color;
      add.getComponent(Label)!.string = `${change > 0 ? '+' : ''}${change}/s`;
      add.getComponent(LabelOutline)!.color = look.outline;
      paint(add.getComByChild(Sprite, 'icon')!, look.icon);
      this.pulse(row, 1, 0.5);
    }
  }

  // ── Movement

  private pulse(node: Node, scale: number, seconds = 0.2): void {
    this.stirred.set(node, scale);
    const ease = { easing: 'sineInOut' } as const;
    tween(node)
      .stopLast()
      .to(seconds, { scale: PULSE * scale }, ease)
      .to(seconds, { scale }, ease)
      .union()
      .repeatForever()
      .start();
  }

  private wobble(node: Node, scale: number): void {
    this.stirred.set(node, scale);
    tween(node).stopLast().to(0.2, { angle: 5 }).to(0.2, { angle: -5 }).union().repeatForever().start();
  }

  /** Everybody stands still again. */
  calm(): void {
    for (const [node, scale] of this.stirred) {
      if (isValid(node)) tween(node).stopLast().to(0.1, { angle: 0, scale }).start();
    }
    this.stirred.clear();
  }

  /** Arrows bob over those whom the thing would strengthen. */
  private mark(items: readonly M20Prop[]): void {
    const { topEffectNode } = this.view;
    const markers = topEffectNode.filterChild({ name: 'marker' });
    for (const marker of markers) marker.setActive(false);
    items.forEach(({ node: { x, y } }, i) => {
      const marker = markers[i] ?? topEffectNode.addChild(markers[0].copy());
      marker.setAttribute({ active: true, x, y });
      const ease = { easing: 'sineInOut' } as const;
      tween(marker)
        .stopLast()
        .to(0.4, { y: y + 20 }, ease)
        .to(0.4, { y }, ease)
        .union()
        .repeatForever()
        .start();
    });
  }

  /** Before the finger lifts: what the two would become. */
  private announce(reaction: Reaction | undefined): void {
    const { forecast } = this.view;
    forecast.setActive(!!reaction);
    if (!reaction) return;
    const { item, type } = reaction;
    const level = item.nextLv?.lv;
    const isRising = type === ReactionType.Upgrade || type === ReactionType.DestinyGem;
    const sign = isRising && level ? `${ICONS}mergeLv${level}` : GAIN.icon;
    paint(forecast.getComByChild(Sprite, 'sign')!, sign);
    const { x, y } = item.node;
    forecast.setPosition(x, y + item.blockSize.height / 2);
    tween(forecast).stopLast().set({ scale: 0 }).to(0.15, { scale: 1 }, { easing: 'backOut' }).start();
    this.pulse(item.figure, item.artScale);
  }
}
