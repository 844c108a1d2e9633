import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { expect, test } from 'vitest';

/*
 * Finds names in the documents that no longer exist, for example because they were renamed. Examples in the documents
 * begin with a comment that names their file and the list to which they belong.
 */

const DOCUMENT_PATHS = ['README.md', 'ARCHITECTURE.md', 'docs/recipes.md'];
const SOURCE_FOLDERS = ['src', 'assets', 'tools', 'tests'];
const CODE_BLOCK_PATTERN = /```\w+\n([\s\S]*?)```/g;
const CODE_EXAMPLE_PATTERN = /^ *\/\/ ((?:src|assets|tests)\/[\w./-]+)(?:, in `(\w+)`)?.*\n([\s\S]*)/;
const INLINE_CODE_PATTERN = /`([^`\n]+)`/g;
const PATH_PATTERN = /^(?:src|assets|tools|tests)\/[\w./-]+$/;
/** Only matches names such as `camelCase` and `UPPER_CASE`, because other words may be plain English. */
const CAMEL_OR_UPPER_CASE_PATTERN = /(?<!-)\b(?:\w*[a-z][A-Z]\w*|[A-Z]+_[A-Z_]+)\b/g;
/** Matches the names of variables and functions, but not those of properties, which may belong to another file. */
const IDENTIFIER_PATTERN = /(?<![.\w])[A-Za-z_]\w*(?![\w:])/g;
/** Matches the names of properties in object literals. */
const PROPERTY_PATTERN = /(?<=[{,] |^ *)[A-Za-z_]\w*(?=: )/gm;
const IMPORT_PATTERN = /from '(#game\/|\.[./]*\/)([^']+)'/g;
/** Matches the names of new classes, variables, fields, functions and list entries. */
const DECLARED_NAME_PATTERN =
  /(?<=\b(?:class|const|private) )\w+|\w+(?=!:|\]:)|^\w+(?=:)|^ *\w+(?= =|\(.*\).*\{$)/gm;

const removeStringsAndComments = (code: string): string =>
  code.replace(/\/\/.*|\/\*[\s\S]*?\*\/|'[^'\n]*'|"[^"\n]*"/g, '');
const readCodeWithoutStringsAndComments = (path: string): string =>
  removeStringsAndComments(readFileSync(path, 'utf8'));
const findNames = (code: string, pattern = /[A-Za-z_]\w*/g): string[] => code.match(pattern) ?? [];

/** Returns all names in a file and in the files that it imports, which may define the types of its lists. */
const findNamesInFileAndImports = (path: string): Set<string> => {
  const importedPaths = [...readFileSync(path, 'utf8').matchAll(IMPORT_PATTERN)].map(([, folder, name]) =>
    join(folder === '#game/' ? 'src/game' : join(dirname(path), folder), `${name}.ts`),
  );
  return new Set(
    [path, ...importedPaths.filter(existsSync)].flatMap((file) =>
      findNames(readCodeWithoutStringsAndComments(file)),
    ),
  );
};

const documents = DOCUMENT_PATHS.map((path) => ({ path, text: readFileSync(path, 'utf8') }));
const codeExamples = documents
  .flatMap(({ text }) => [...text.matchAll(CODE_BLOCK_PATTERN)])
  .flatMap(([, block]) => block.split(/\n\n(?= *\/\/ )/))
  .flatMap((part) => {
    const [, path, list = '', code] = part.match(CODE_EXAMPLE_PATTERN) ?? [];
    return path ? [{ path, list, code: removeStringsAndComments(code) }] : [];
  });
/** Names that the examples add to the project. */
const namesAddedByExamples = new Set(
  codeExamples.flatMap(({ path, code }) => [
    path,
    ...findNames(path),
    ...findNames(code, DECLARED_NAME_PATTERN).map((name) => name.trim()),
  ]),
);

const sourcePaths = SOURCE_FOLDERS.flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((name) => `${folder}/${name}`),
);
const sourceFileContents = sourcePaths
  .filter((path) => /\.(tsx?|mjs)$/.test(path))
  .map(readCodeWithoutStringsAndComments);
const knownNames = new Set([
  ...findNames([...sourcePaths, ...sourceFileContents].join('\n')),
  ...namesAddedByExamples,
]);

test('the examples in the documents only use names that exist', () => {
  const unknownNames = codeExamples.flatMap(({ path, list, code }) => {
    const namesInFile = new Set(
      existsSync(path) ? findNames(readCodeWithoutStringsAndComments(path)) : knownNames,
    );
    const unknownVariables = findNames(`${list} ${code}`, IDENTIFIER_PATTERN).filter(
      (name) => !namesInFile.has(name) && !namesAddedByExamples.has(name),
    );
    const namesForProperties = existsSync(path) ? findNamesInFileAndImports(path) : knownNames;
    const unknownProperties = [
      ...findNames(code).filter((name) => !knownNames.has(name)),
      ...findNames(code, PROPERTY_PATTERN).filter(
        (name) => !namesForProperties.has(name) && !namesAddedByExamples.has(name),
      ),
    ];
    return [...new Set([...unknownVariables, ...unknownProperties])].map((name) => `${name} in ${path}`);
  });
  expect(unknownNames).toEqual([]);
});

test('the paths and names in the text of the documents exist', () => {
  const unknownNames = documents.flatMap(({ path, text }) =>
    [...text.replace(CODE_BLOCK_PATTERN, '').matchAll(INLINE_CODE_PATTERN)]
      .flatMap(([, code]) =>
        PATH_PATTERN.test(code)
          ? [code].filter((file) => !existsSync(file) && !namesAddedByExamples.has(file))
          : findNames(code, CAMEL_OR_UPPER_CASE_PATTERN).filter((name) => !knownNames.has(name)),
      )
      .map((name) => `${name} in ${path}`),
  );
  expect(unknownNames).toEqual([]);
});
