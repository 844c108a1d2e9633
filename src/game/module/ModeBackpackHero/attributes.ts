import { Label, type Node, RichText, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { AttributeLine } from '#game/config/columns';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { GameSeting } from '#game/GameSeting';
import { paint } from './paint';

const GAIN = '#2f9e1e';

/** A row for each attribute from the place `first` on, in a list that begins with one to copy; gives the rows. */
export function showAttributes(
  list: Node,
  lines: readonly AttributeLine[],
  sign: '' | '+' = '',
  first = 0,
): Node[] {
  return lines.map(([attribute, value, growth], i) => {
    const { name, icon = '', unit = '' } = Cfg.Gameatr.get(attribute)!;
    const row = list.findOrAddChild(first + i).setActive(true);
    paint(row.getComByChild(Sprite, 'icon')!, icon);
    row.getComByChild(Label, 'name')!.string = name;
    const gain = growth ? ` <color=${GAIN}>+${growth}</color>` : '';
    const isTarget = attribute === GameatrDefine.targetequip;
    row.getComByChild(RichText, 'value')!.text = isTarget
      ? (GameSeting.getSelectVal(value)?.name ?? '')
      : `${sign}${value}${gain}${unit}`;
    return row;
  });
}
