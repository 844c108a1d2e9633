/** The data behind each watched view. */
const dataOf = new WeakMap<object, object>();

const unwatched = <T>(value: T): T =>
  typeof value === 'object' && value !== null ? ((dataOf.get(value) as T) ?? value) : value;

/** Lists and plain maps are looked into; an object with a class of its own is one value. */
function isPlain(value: unknown): value is object {
  if (typeof value !== 'object' || value === null) return false;
  return Array.isArray(value) || Object.getPrototypeOf(value) === Object.prototype;
}

const SEARCHES = new Set<PropertyKey>(['indexOf', 'lastIndexOf', 'includes']);

/**
 * A view of the data that reports every change made through it, at any depth, also in what was put in later. The data
 * itself stays plain.
 */
export function watch<T extends object>(data: T, changed: () => void): T {
  const views = new WeakMap<object, object>();

  const view = (value: unknown): unknown => {
    if (!isPlain(value)) return value;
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
