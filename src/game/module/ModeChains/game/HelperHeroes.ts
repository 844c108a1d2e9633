import type { Point } from '#engine';
import { Time } from '#game/framework/time/Time';
import { Game } from '#game/module/fight/Game';
import { CompManager } from '#game/module/fight/util/CompManager';
import { spawnNode } from '#game/module/fight/world/spawning';
import type { ChapterWorld } from './ChapterWorld';
import type { MCRole } from './MCRole';
import { MCRolePet } from './MCRolePet';

const HELPER_HERO_SPACING = { x: 80, y: 20 };

/**
 * Finds values that occur more than once. Each result contains the index of the first occurrence and the index of a
 * later occurrence.
 */
export const findDuplicateIndices = (list: readonly unknown[]): [first: number, again: number][] =>
  list.flatMap((value, i): [number, number][] => {
    const first = list.indexOf(value);
    return first < i ? [[first, i]] : [];
  });

/**
 * Returns a helper's offset from the hero, who has index 0. The helpers form a wedge behind the hero, in which each row
 * has one more place than the previous row.
 */
export function getPetRolePos(index: number): Point {
  let row = 0;
  let first = 0;
  while (first + row < index) first += ++row;
  return { x: HELPER_HERO_SPACING.x * (2 * (index - first) - row), y: -HELPER_HERO_SPACING.y * row };
}

/** The helpers that pickups add at the hero's side. There is at most one helper of each type. */
export class HelperHeroes {
  constructor(private readonly world: ChapterWorld) {}

  getHelperHeroes(hero: MCRole): MCRolePet[] {
    return hero.petList.filter((pet) => pet instanceof MCRolePet);
  }

  async add(roleId: number, hero: MCRole): Promise<void> {
    const sameHero = [hero, ...this.getHelperHeroes(hero)].find((each) => each.roleId === roleId);
    if (sameHero) sameHero.rePlaceRole(roleId);
    else await this.spawnHelperHero(roleId, hero);
    this.delayMixRole(hero);
  }

  private spawnHelperHero(roleId: number, hero: MCRole): Promise<MCRolePet> {
    return spawnNode(this.world, 'entity/fight/ModeChains/rolePet', (node) => {
      const helper = node.getComponent(MCRolePet)!;
      node.parent = hero.node.parent;
      helper.init();
      helper.setRole(roleId);
      // In some levels, the player has already aimed the hero.
      helper.forwardDirection.set(hero.forwardDirection);
      helper.parent = hero;
      // Copy the buffs without their bonuses, because the helper applies these bonuses itself.
      for (const { saveData } of hero.buffMgr?.bufflist ?? []) {
        const { cfg, buffLayer, curBuffTime } = saveData;
        const copiedBuff = helper.addBuffByData(cfg, buffLayer);
        if (copiedBuff) copiedBuff.curBuffTime = curBuffTime;
      }
      CompManager.Instance.registerComp(helper);
      this.arrangeHelperHeroes(hero);
      return helper;
    });
  }

  /**
   * Merges helpers of the same type after a short delay. There can be duplicates, because a second helper may be
   * requested while the first is still loading.
   */
  delayMixRole(hero?: MCRole): void {
    if (!hero) return;
    Time.delay(this.world.delayMixTime / 1000, () => {
      if (Game.mgr === this.world) this.mixRole(hero);
    });
  }

  mixRole(hero: MCRole): void {
    const heroes = [hero, ...this.getHelperHeroes(hero)];
    const [pair] = findDuplicateIndices(heroes.map(({ roleId }) => roleId));
    if (!pair) return;
    const [first, duplicate] = pair.map((index) => heroes[index]);
    first.rePlaceRole(first.roleId);
    duplicate.removeEntityToUpdate();
    this.arrangeHelperHeroes(hero);
    this.delayMixRole(hero);
  }

  /** Moves all helpers to their places behind the hero. */
  arrangeHelperHeroes(hero: MCRole): void {
    this.getHelperHeroes(hero).forEach((helper, i) => {
      helper.flewRolePos.set(getPetRolePos(i + 1));
      helper.follow(hero);
    });
  }
}
