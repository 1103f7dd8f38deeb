/** Gives a message another shape: before it is sent, or after it was read. One is made for every message. */
export interface ICmdCustomizer {
  customizeBody(body: object | undefined): object;
}

export type CustomizerClass = new () => ICmdCustomizer;
