import { existsSync, readFileSync } from 'node:fs';
import type { Manifest } from '#engine/assets/manifest';
import { tables } from '../../assets/tables';
import { checkTables } from './checkTables';
import { countByKind, openUses } from './openUses';
import { missingTranslations } from './sourceTexts';

/** `npx tsx tools/tables/check.ts`: what is wrong in the tables, and what they still wait for. */
const MANIFEST = 'dist/resources/manifest.json';

const { problems, uses } = checkTables(tables);
const built: Manifest['assets'] = existsSync(MANIFEST)
  ? JSON.parse(readFileSync(MANIFEST, 'utf8')).assets
  : {};
const open = openUses(uses, (path) => path in built);
const untranslated = missingTranslations();

for (const { kind, name, where } of open) console.log(`${kind} ${name} (${where})`);
for (const { text, where } of untranslated) console.log(`no translation: ${text} (${where})`);
for (const problem of problems) console.error(problem);
console.log(`${problems.length} problems, ${untranslated.length} texts without translation`);
if (open.length > 0) console.log(`Named but not there yet: ${countByKind(open)}`);
process.exitCode = problems.length > 0 ? 1 : 0;
