import { findByShortName } from "#client/vudra/tools/classes";

export type FoundName = keyof BuiltClasses;
export type FoundClass<Name extends FoundName> = BuiltClasses[Name];

/**
 * A class by its name, nothing while it isn't there: one whose import would go in a circle, such as a tip whose own screen is
 * made of the cells that open it.
 */
export function found<Name extends FoundName>(name: Name): FoundClass<Name> | undefined {
  return findByShortName(name) as unknown as FoundClass<Name> | undefined;
}
