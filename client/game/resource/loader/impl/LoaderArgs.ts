/** What was asked for, handed to a completion beside the resource: type, id and clip, or type and address. */
export class LoaderArgs {
  resID?: string;
  resClip?: string;
  url?: string;

  constructor(public resType: string) {}
}
