/** A 64-bit id: a number, or its decimal text. Both name the same thing. */
export type Id = number | string;

export const sameId = (a: Id | undefined, b: Id | undefined): boolean => String(a) === String(b);

/** Things by their 64-bit id, found by the id's number and by its text alike. */
export class IdMap<T> extends Map<Id, T> {
  get(id: Id): T | undefined {
    return super.get(String(id));
  }
  has(id: Id): boolean {
    return super.has(String(id));
  }
  set(id: Id, value: T): this {
    return super.set(String(id), value);
  }
  delete(id: Id): boolean {
    return super.delete(String(id));
  }
}
