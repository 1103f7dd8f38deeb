/** A class that can be made into objects by whoever knows its name. */
export type Class<T = object> = new (...args: never[]) => T;

const classes = new Map<string, Class>();
/** The same classes by the last part of their names; of several with one name, the first. */
const shortNames = new Map<string, Class>();

/** Makes a class known under its full name, which stands for this one class from then on. */
export function registerClass(fullName: string, Class: abstract new (...args: never[]) => object): void {
  const known = classes.get(fullName);
  if (known && known !== Class) throw new Error(`${fullName} names two classes`);
  classes.set(fullName, Class as Class);
  const shortName = fullName.slice(fullName.lastIndexOf(".") + 1);
  if (!shortNames.has(shortName)) shortNames.set(shortName, Class as Class);
}

/** The class of that full name; the caller says what its objects are. */
export function findClass<T = object>(fullName: string): Class<T> | undefined {
  return classes.get(fullName) as Class<T> | undefined;
}

/** The class that has this name in whatever package. */
export function findByShortName(name: string): Class | undefined {
  return shortNames.get(name);
}
