import type { LanguageRow } from '#game/config/languageCfg';
import type { tableReaders } from '#game/config/readers';
import { getTranslatableTexts } from './facts/translatableTexts';
import { backpack } from './language/backpack';
import { common } from './language/common';
import { equipment } from './language/equipment';
import { fight } from './language/fight';
import { gems } from './language/gems';
import { guide } from './language/guide';
import { heroes } from './language/heroes';
import { items } from './language/items';
import { lobby } from './language/lobby';
import { translateByRule } from './language/patterns';
import { platform } from './language/platform';
import { runs } from './language/runs';
import { shop } from './language/shop';
import { skills } from './language/skills';
import { smallModes } from './language/smallModes';
import { testPanel } from './language/testPanel';
import type { Translation } from './language/texts';
import { preventWordBreaks } from './language/vietnamese';
import { weather } from './language/weather';

const textFiles = [
  common,
  lobby,
  shop,
  platform,
  fight,
  backpack,
  runs,
  smallModes,
  guide,
  equipment,
  gems,
  items,
  heroes,
  skills,
  weather,
];

const createRow = (id: string, [en, vn, jp, kr]: Translation): LanguageRow => ({
  id,
  en,
  vn: preventWordBreaks(vn),
  jp,
  kr,
});

/**
 * Returns all translations. The first ones come from the files in `language/`, and the others are for texts that the
 * tables generate by rule.
 */
export function createLanguageRows(
  tables: { [Name in keyof typeof tableReaders]?: readonly object[] },
): LanguageRow[] {
  const written = textFiles.flatMap((texts) =>
    Object.entries(texts).map(([id, translation]) => createRow(id, translation)),
  );
  const forTesters = Object.entries(testPanel).map(([id, en]): LanguageRow => ({ id, en }));
  const known = new Set([...written, ...forTesters].map(({ id }) => id));
  const built = getTranslatableTexts(tables).flatMap((id) => {
    const translation = known.has(id) ? undefined : translateByRule(id);
    return translation ? [createRow(id, translation)] : [];
  });
  return [...written, ...forTesters, ...built];
}
