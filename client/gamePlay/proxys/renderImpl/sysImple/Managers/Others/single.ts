/** Makes something at its first use: `static readonly getMe = single(() => create(CombatBuffPanel, buffUI));` */
export function single<Thing>(make: () => Thing): () => Thing {
  let thing: Thing | undefined;
  return () => (thing ??= make());
}
