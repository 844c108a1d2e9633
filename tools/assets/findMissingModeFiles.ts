import { existsSync } from 'node:fs';
import { GAME_MODES, getModeViewPaths, Mode } from '#game/config/modes';

/**
 * Returns an error for each missing file that a mode needs according to `config/modes.ts`. Without these files, the
 * mode's fights would never start or never end.
 */
export function findMissingModeFiles(hasAsset: (path: string) => boolean): string[] {
  return Object.entries(GAME_MODES).flatMap(
    ([key, { folder, heroPrefabPath: hero, requiredPrefabPaths = [], icon }]) => {
      const mode = Number(key);
      const { scene, hud, result } = getModeViewPaths(mode);
      const codeFile = `src/game/launch/modes/${folder}.ts`;
      const hasCode = existsSync(codeFile);
      if (!hasCode && !hasAsset(scene)) return [];
      const neededFiles = [scene, hud, hero, ...requiredPrefabPaths, icon];
      // The backpack battle has its own result views.
      if (mode !== Mode.BACKPACKHERO) neededFiles.push(result);
      const missing = neededFiles.filter((path) => path !== undefined && !hasAsset(path));
      if (!hasCode) missing.push(codeFile);
      return missing.map((path) => `config/modes.ts: ${Mode[mode]} needs ${path}, which doesn't exist`);
    },
  );
}
