import { findByShortName } from "#client/vudra/tools/classes";

/** A class with one object. */
interface Single<T> {
  getMe(): T;
}

/** Panels that others open, and of which nothing else is called. */
export type OpenedPanel = "RoseUsePanel";

/** What others already call of classes that are not built yet. */
export type Features = Record<OpenedPanel, Single<{ openMe(): unknown }>>;

export type FoundName = keyof Features | keyof BuiltClasses;
export type FoundClass<Name extends FoundName> = Name extends keyof BuiltClasses
  ? BuiltClasses[Name]
  : Name extends keyof Features
    ? Features[Name]
    : never;

/**
 * A class by its name, nothing while it isn't there: one that is not built yet, or one whose import would go in a circle,
 * such as a tip whose own screen is made of the cells that open it.
 */
export function found<Name extends FoundName>(name: Name): FoundClass<Name> | undefined {
  return findByShortName(name) as unknown as FoundClass<Name> | undefined;
}
