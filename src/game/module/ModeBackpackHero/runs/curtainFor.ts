import { Cfg } from '#game/config/Cfg';
import { formatStr } from '#game/language/formatStr';
import type { Curtain } from '#game/module/fight/ModeController';
import { PassType } from '../PassType';
import { type RunParam, storedRun } from './startRun';

const FIELD = 'entity/fight/ModeBackpackHero/map';

/** The figures of everybody who comes in the level's waves. */
function monstersOf(lv: number): string[] {
  const kinds = new Set(Cfg.bagMonsterLv.filter({ lv }).flatMap(({ monId }) => monId));
  return [...kinds].flatMap((id) => Cfg.Monster.tryGet(id)[1]?.spine ?? []);
}

/** A stored run goes on, whatever is asked for. */
export function curtainFor(asked: RunParam): Curtain {
  const { Lv = 1, PassType: kind = PassType.Default } = storedRun()?.passParam ?? asked;
  const { sceneMap = [], lvMould = [Lv] } = Cfg.BagModeLv.tryGet(Lv)[1] ?? {};
  const title = Cfg.activity.tryGet(kind)[1]?.packTitle ?? formatStr('当前第%d关', Lv);
  return { title, sights: [FIELD, ...lvMould.flatMap(monstersOf)].concat(sceneMap) };
}
