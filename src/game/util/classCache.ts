type Class = new (...args: never[]) => unknown;

/** Classes by their registered name. The game uses `findClass` instead. */
export const bufferCache = new Map<string, Class>();

export const cacheFunction =
  (name: string) =>
  (type: Class): void => {
    bufferCache.set(name, type);
  };

export const getClassByName = (name: string): Class | undefined => bufferCache.get(name);
