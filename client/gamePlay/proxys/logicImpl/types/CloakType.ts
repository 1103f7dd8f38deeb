/** From whom a creature is hidden. */
export class CloakType {
  static readonly NO_CLOAK = 0;
  static readonly CLOAK_FROM_MON = 1;
  static readonly CLOAK_FROM_ALL = 2;
}
