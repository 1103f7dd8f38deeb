/** Makes an object and then sets it up: the one place where `setUp` is called. */
export function create<T extends object, A extends unknown[]>(Class: new (...args: A) => T, ...args: A): T {
  const made = new Class(...args);
  if ("setUp" in made && typeof made.setUp === "function") made.setUp();
  return made;
}
