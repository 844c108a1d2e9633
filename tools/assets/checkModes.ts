import { existsSync } from 'node:fs';
import { MODES, Mode, viewsOf } from '#game/config/modes';

/** What modes promise by their rows and don't have: their fights would never begin, or never end. */
export function checkModes(has: (path: string) => boolean): string[] {
  return Object.entries(MODES).flatMap(([key, { folder, hero, cast = [], icon }]) => {
    const mode = Number(key);
    const { scene, hud, result } = viewsOf(mode);
    const code = `src/game/launch/modes/${folder}.ts`;
    const isMade = existsSync(code);
    if (!isMade && !has(scene)) return [];
    const needs = [scene, hud, hero, ...cast, icon];
    // The backpack battle ends in its own ways.
    if (mode !== Mode.BACKPACKHERO) needs.push(result);
    const missing = needs.filter((path) => path !== undefined && !has(path));
    if (!isMade) missing.push(code);
    return missing.map((path) => `config/modes.ts: ${Mode[mode]} needs ${path}, which isn't there`);
  });
}
