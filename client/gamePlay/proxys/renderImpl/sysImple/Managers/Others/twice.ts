/** Names by their numbers. */
type Names<Numbers> = { [Name in keyof Numbers as Numbers[Name] extends number ? `${Numbers[Name]}` : never]: Name };

type IsUnion<Name, All = Name> = Name extends All ? ([All] extends [Name] ? false : true) : never;

/** The names in a class of numbers that share theirs with another. */
export type Twice<Numbers> = {
  [Value in keyof Names<Numbers>]: true extends IsUnion<Names<Numbers>[Value]> ? Names<Numbers>[Value] : never;
}[keyof Names<Numbers>];

/** Refuses any name. */
export type None<Name extends never> = Name;
