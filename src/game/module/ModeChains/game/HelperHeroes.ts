import type { Point } from '#engine';
import { Time } from '#game/framework/time/Time';
import { Game } from '#game/module/fight/Game';
import { CompManager } from '#game/module/fight/util/CompManager';
import { spawnNode } from '#game/module/fight/world/spawning';
import type { ChainsWorld } from './ChainsWorld';
import type { MCRole } from './MCRole';
import { MCRolePet } from './MCRolePet';

const GAP = { x: 80, y: 20 };

/** Each value that came before, as the places of its first and its later appearance. */
export const findDuplicateIndices = (list: readonly unknown[]): [first: number, again: number][] =>
  list.flatMap((value, i): [number, number][] => {
    const first = list.indexOf(value);
    return first < i ? [[first, i]] : [];
  });

/** Place 0 is the hero's own; the others form a wedge behind him, each row with one more. */
export function getPetRolePos(place: number): Point {
  let row = 0;
  let first = 0;
  while (first + row < place) first += ++row;
  return { x: GAP.x * (2 * (place - first) - row), y: -GAP.y * row };
}

/** The heroes that cards bring to the hero's side, one of each kind. */
export class HelperHeroes {
  constructor(private readonly world: ChainsWorld) {}

  of(hero: MCRole): MCRolePet[] {
    return hero.petList.filter((pet) => pet instanceof MCRolePet);
  }

  async add(roleId: number, hero: MCRole): Promise<void> {
    const same = [hero, ...this.of(hero)].find((each) => each.roleId === roleId);
    if (same) same.rePlaceRole(roleId);
    else await this.bring(roleId, hero);
    this.delayMixRole(hero);
  }

  private bring(roleId: number, hero: MCRole): Promise<MCRolePet> {
    return spawnNode(this.world, 'entity/fight/ModeChains/rolePet', (node) => {
      const helper = node.getComponent(MCRolePet)!;
      node.parent = hero.node.parent;
      helper.init();
      helper.setRole(roleId);
      helper.parent = hero;
      for (const { buffCfg, buffLayer, curBuffTime } of hero.buffMgr?.bufflist ?? []) {
        const copy = helper.addBuffByData(buffCfg, buffLayer);
        if (copy) copy.curBuffTime = curBuffTime;
      }
      CompManager.Instance.registerComp(helper);
      this.line(hero);
      return helper;
    });
  }

  /** Two of a kind may have been on their way at once: they become one. */
  delayMixRole(hero?: MCRole): void {
    if (!hero) return;
    Time.delay(this.world.delayMixTime / 1000, () => {
      if (Game.mgr === this.world) this.mixRole(hero);
    });
  }

  mixRole(hero: MCRole): void {
    const heroes = [hero, ...this.of(hero)];
    const [pair] = findDuplicateIndices(heroes.map(({ roleId }) => roleId));
    if (!pair) return;
    const [first, again] = pair.map((place) => heroes[place]);
    first.rePlaceRole(first.roleId);
    again.removeEntityToUpdate();
    this.line(hero);
    this.delayMixRole(hero);
  }

  /** Everybody takes his place behind the hero. */
  line(hero: MCRole): void {
    this.of(hero).forEach((helper, i) => {
      helper.flewRolePos.set(getPetRolePos(i + 1));
      helper.follow(hero);
    });
  }
}
