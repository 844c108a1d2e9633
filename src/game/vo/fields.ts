/** Returns the type of a value. Booleans count as numbers, because some of them are saved as 0 and 1. */
function getTypeForComparison(value: unknown): string {
  if (value === null || value === undefined) return 'nothing';
  if (Array.isArray(value)) return 'list';
  return typeof value === 'boolean' ? 'number' : typeof value;
}

/**
 * Returns whether a loaded value has the type of the default value. If the default is null or undefined, any type is
 * valid.
 */
const hasCompatibleType = (value: unknown, defaultValue: unknown): boolean =>
  defaultValue === null ||
  defaultValue === undefined ||
  getTypeForComparison(value) === getTypeForComparison(defaultValue);

export type JsonObject = Record<string, unknown>;

export const isJsonObject = (value: unknown): value is JsonObject => getTypeForComparison(value) === 'object';

/** Parses a JSON object. Returns an empty object if the text is invalid. */
export function parseJsonObject(text: unknown): JsonObject {
  try {
    const value = JSON.parse(String(text));
    return isJsonObject(value) ? value : {};
  } catch {
    return {};
  }
}

/**
 * Copies values of the right type into the fields that the target already has. In fields for numbers, true becomes 1
 * and false becomes 0.
 */
export function copyValidFields(target: object, source: unknown, isValid = hasCompatibleType): void {
  if (!isJsonObject(source)) return;
  const fields = target as JsonObject;
  for (const name of Object.keys(fields)) {
    if (Object.hasOwn(source, name) && isValid(source[name], fields[name]))
      fields[name] = typeof fields[name] === 'number' ? Number(source[name]) : source[name];
  }
}

/** Sets fields to their default values if they are missing or have the wrong type. */
export function repairFields(target: object, defaults: object): void {
  const fields = target as JsonObject;
  for (const [name, defaultValue] of Object.entries(defaults)) {
    if (fields[name] == null || !hasCompatibleType(fields[name], defaultValue)) fields[name] = defaultValue;
  }
}

/**
 * Like `repairFields`, but includes nested objects. A nested object that contains a value of another type is replaced
 * by its default.
 */
export function repairOwnAndNestedFields(target: object, defaults: object): void {
  repairFields(target, defaults);
  const fields = target as JsonObject;
  for (const [name, defaultValue] of Object.entries(defaults)) {
    if (!isJsonObject(defaultValue)) continue;
    if (hasSameShape(fields[name], defaultValue)) repairFields(fields[name] as object, defaultValue);
    else fields[name] = defaultValue;
  }
}

const isValidId = (id: unknown): boolean => Number.isFinite(id) || (typeof id === 'string' && id !== '');

/**
 * Removes null and objects without an id from the target's lists, because code that searches these lists would fail.
 */
export function removeInvalidEntries(target: object, hasIds = true): void {
  const fields = target as JsonObject;
  const isEntry = (entry: unknown) =>
    entry != null && (!hasIds || !isJsonObject(entry) || isValidId(entry.id));
  for (const [name, list] of Object.entries(fields)) {
    if (Array.isArray(list) && !list.every(isEntry)) fields[name] = list.filter(isEntry);
  }
}

const MAX_LIST_LENGTH = 10_000;

/**
 * Returns whether a value and everything in it have the same types as the default value. Infinite numbers are invalid.
 */
export function hasSameShape(value: unknown, defaultValue: unknown): boolean {
  if (!hasCompatibleType(value, defaultValue)) return false;
  if (typeof value === 'number') return Number.isFinite(value);
  if (Array.isArray(value)) {
    const [sample] = defaultValue as unknown[];
    return (
      value.length <= MAX_LIST_LENGTH &&
      (sample === undefined || value.every((each) => hasSameShape(each, sample)))
    );
  }
  if (!isJsonObject(value)) return true;
  return Object.entries(defaultValue as JsonObject).every(
    ([name, part]) => !Object.hasOwn(value, name) || hasSameShape(value[name], part),
  );
}
