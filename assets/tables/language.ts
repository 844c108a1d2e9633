import type { LanguageRow } from '#game/config/languageCfg';
import type { readers } from '#game/config/readers';
import { shownTexts } from './facts/shownTexts';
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
import { keepWords } from './language/vietnamese';
import { weather } from './language/weather';

const areas = [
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

const rowOf = (id: string, [en, vn, jp, kr]: Translation): LanguageRow => ({
  id,
  en,
  vn: keepWords(vn),
  jp,
  kr,
});

/** All translations: those written down by area, then those of texts that the tables build by rule. */
export function languageRows(tables: { [Name in keyof typeof readers]?: readonly object[] }): LanguageRow[] {
  const written = areas.flatMap((texts) =>
    Object.entries(texts).map(([id, translation]) => rowOf(id, translation)),
  );
  const forTesters = Object.entries(testPanel).map(([id, en]): LanguageRow => ({ id, en }));
  const known = new Set([...written, ...forTesters].map(({ id }) => id));
  const built = shownTexts(tables).flatMap((id) => {
    const translation = known.has(id) ? undefined : translateByRule(id);
    return translation ? [rowOf(id, translation)] : [];
  });
  return [...written, ...forTesters, ...built];
}
