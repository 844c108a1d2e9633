/** The data behind each watched view. */
const dataOf = new WeakMap<object, object>();

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

const isContainer = (value: object): boolean =>
  Array.isArray(value) || Object.getPrototypeOf(value) === Object.prototype;

/** The data never holds views: a filtered list, say, comes with views as its elements. */
function unwatched<T>(value: T): T {
  if (!isObject(value)) return value;
  const data = dataOf.get(value);
  if (data) return data as T;
  if (!isContainer(value)) return value;
  for (const [name, part] of Object.entries(value)) {
    const plain = unwatched(part);
    if (plain !== part) (value as Record<string, unknown>)[name] = plain;
  }
  return value;
}

const SEARCHES = new Set<PropertyKey>(['indexOf', 'lastIndexOf', 'includes']);

/**
 * A view of the data that reports every change made through it, at any depth, also in what was put in later. The data
 * itself stays plain.
 */
export function watch<T extends object>(data: T, changed: () => void): T {
  const views = new WeakMap<object, object>();

  const view = (value: unknown): unknown => {
    // Getters of the data already see it through its view.
    if (!isObject(value) || dataOf.has(value)) return value;
    let watched = views.get(value);
    if (!watched) {
      watched = new Proxy(value, handler);
      views.set(value, watched);
      dataOf.set(watched, value);
    }
    return watched;
  };

  const handler: ProxyHandler<object> = {
    get(target, key, receiver) {
      const value = Reflect.get(target, key, receiver);
      // The list holds plain data, so a watched element is looked for as what it shows.
      if (SEARCHES.has(key) && Array.isArray(target))
        return (item: unknown, ...from: unknown[]) => value.call(target, unwatched(item), ...from);
      return view(value);
    },
    set(target, key, value) {
      const isSet = Reflect.set(target, key, unwatched(value));
      changed();
      return isSet;
    },
    deleteProperty(target, key) {
      const isDeleted = Reflect.deleteProperty(target, key);
      changed();
      return isDeleted;
    },
  };

  return view(data) as T;
}
