/** Where an effect of a skill goes; the last number of its entry. */
export const LayerType = {
  /** Under all fighters. */
  UNDER_MODEL: 0,
  /** Behind the fighter's figure. */
  ON_MODEL_FOOT: 1,
  ON_MODEL_HEAD: 2,
  /** Over all fighters. */
  ABOVE_ALL: 3,
  /** With those who are lit while the field is dark. */
  FURY_MASK: 4,
} as const;
