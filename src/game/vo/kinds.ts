/** Flags and numbers stand in for each other: both ways are stored. */
function kindOf(value: unknown): string {
  if (value === null || value === undefined) return 'nothing';
  if (Array.isArray(value)) return 'list';
  return typeof value === 'boolean' ? 'number' : typeof value;
}

/** Whether a value from outside can stand where this default stands; a default of nothing leaves the kind open. */
export const isSameKind = (value: unknown, standard: unknown): boolean =>
  standard === null || standard === undefined || kindOf(value) === kindOf(standard);

export type Fields = Record<string, unknown>;

export const isFields = (value: unknown): value is Fields => kindOf(value) === 'object';

/** What a stored text holds by name: nothing when it can't be read. */
export function parseFields(text: unknown): Fields {
  try {
    const value = JSON.parse(String(text));
    return isFields(value) ? value : {};
  } catch {
    return {};
  }
}

/** Gives the target each field of its own that the source holds in the right kind. */
export function takeFields(target: object, source: unknown, isRight = isSameKind): void {
  if (!isFields(source)) return;
  const fields = target as Fields;
  for (const name of Object.keys(fields)) {
    if (Object.hasOwn(source, name) && isRight(source[name], fields[name])) fields[name] = source[name];
  }
}

/** Gives the target the default of each field that it lacks or holds in another kind; its other fields stay. */
export function mend(target: object, defaults: object): void {
  const fields = target as Fields;
  for (const [name, standard] of Object.entries(defaults)) {
    if (fields[name] == null || !isSameKind(fields[name], standard)) fields[name] = standard;
  }
}

/** As `mend`, also in what the target holds by name; a part with anything of another kind in it begins anew. */
export function mendParts(target: object, defaults: object): void {
  mend(target, defaults);
  const fields = target as Fields;
  for (const [name, standard] of Object.entries(defaults)) {
    if (!isFields(standard)) continue;
    if (fits(fields[name], standard)) mend(fields[name] as object, standard);
    else fields[name] = standard;
  }
}

const isId = (id: unknown): boolean => Number.isFinite(id) || (typeof id === 'string' && id !== '');

/** Leaves out of the target's lists what isn't there, and records that name nothing: whoever looks for one would fail. */
export function dropGaps(target: object, hasIds = true): void {
  const fields = target as Fields;
  const isEntry = (entry: unknown) => entry != null && (!hasIds || !isFields(entry) || isId(entry.id));
  for (const [name, list] of Object.entries(fields)) {
    if (Array.isArray(list) && !list.every(isEntry)) fields[name] = list.filter(isEntry);
  }
}

/** Nobody means a longer list than this. */
const LONGEST_LIST = 10_000;

/** As `isSameKind`, and what lists and maps hold is of the default's kinds too. Numbers have an end. */
export function fits(value: unknown, standard: unknown): boolean {
  if (!isSameKind(value, standard)) return false;
  if (typeof value === 'number') return Number.isFinite(value);
  if (Array.isArray(value)) {
    const [sample] = standard as unknown[];
    return (
      value.length <= LONGEST_LIST && (sample === undefined || value.every((each) => fits(each, sample)))
    );
  }
  if (!isFields(value)) return true;
  return Object.entries(standard as Fields).every(
    ([name, part]) => !Object.hasOwn(value, name) || fits(value[name], part),
  );
}
