import { type LanguageRow, TRANSLATION_LANGUAGES } from '#game/config/languageCfg';
import type { tableReaders } from '#game/config/readers';
import { getTranslatableTexts } from './facts/translatableTexts';
import { backpackTranslations } from './language/backpack';
import { commonTranslations } from './language/common';
import { equipmentTranslations } from './language/equipment';
import { fightTranslations } from './language/fight';
import { gemTranslations } from './language/gems';
import { guideTranslations } from './language/guide';
import { heroTranslations } from './language/heroes';
import { itemTranslations } from './language/items';
import { lobbyTranslations } from './language/lobby';
import { miniGameTranslations } from './language/miniGames';
import { translateByPattern } from './language/patterns';
import { platformTranslations } from './language/platform';
import { backpackRunTranslations } from './language/runs';
import { shopTranslations } from './language/shop';
import { skillTranslations } from './language/skills';
import { testPanelTranslations } from './language/testPanel';
import type { Translation } from './language/texts';
import { preventLineBreaksInWords } from './language/vietnamese';
import { weatherTranslations } from './language/weather';

const allTranslations = [
  commonTranslations,
  lobbyTranslations,
  shopTranslations,
  platformTranslations,
  fightTranslations,
  backpackTranslations,
  backpackRunTranslations,
  miniGameTranslations,
  guideTranslations,
  equipmentTranslations,
  gemTranslations,
  itemTranslations,
  heroTranslations,
  skillTranslations,
  weatherTranslations,
];

function createLanguageRow(id: string, translation: Translation): LanguageRow {
  const row: LanguageRow = { id };
  TRANSLATION_LANGUAGES.forEach((language, i) => {
    row[language] = translation[i];
  });
  row.vn = preventLineBreaksInWords(row.vn!);
  return row;
}

/**
 * Returns all translations. Most of them come from the files in `language/`. The others are created for texts in the
 * tables that match a pattern.
 */
export function createLanguageRows(
  tables: { [Name in keyof typeof tableReaders]?: readonly object[] },
): LanguageRow[] {
  const written = allTranslations.flatMap((texts) =>
    Object.entries(texts).map(([id, translation]) => createLanguageRow(id, translation)),
  );
  const forTesters = Object.entries(testPanelTranslations).map(([id, en]): LanguageRow => ({ id, en }));
  const known = new Set([...written, ...forTesters].map(({ id }) => id));
  const built = getTranslatableTexts(tables).flatMap((id) => {
    const translation = known.has(id) ? undefined : translateByPattern(id);
    return translation ? [createLanguageRow(id, translation)] : [];
  });
  return [...written, ...forTesters, ...built];
}
