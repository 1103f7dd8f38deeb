/** One kind of content on its way from what people edit to what the client loads. */
export interface Step {
  name: string;
  /** Files and folders that this step reads, its own code included; it runs again only when one of them has changed. */
  reads: string[];
  run(): void | Promise<void>;
}

/** A mistake in a source file, told with its place; the build ends with all of them listed. */
export class ContentError extends Error {
  constructor(
    message: string,
    readonly file: string,
    readonly line?: number,
    readonly column?: number,
  ) {
    super(`${[file, line, column].filter(part => part !== undefined).join(":")}: ${message}`);
  }
}
