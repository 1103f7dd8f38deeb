import type { Answer, AnswerId } from "../socket/messages";
import type { Player } from "./Player";

/** How a request ended: a code, most often 0 for success, and what the text for the player needs besides. */
export type Result = number | Omit<netData.Body<netData.stNoticeCode>, "maincmd" | "subcmd">;

/** Ends a request without a trace; the client learns why. */
export class Refusal extends Error {
  constructor(readonly tell: (player: Player, request: string) => void) {
    super("refused");
  }
}

/** Ends the request: nothing that it has changed stays, and the client gets this code as the generic result. */
export function refuse(reason: Result): never {
  throw new Refusal((player, request) => player.sendResult(request, reason));
}

/** The same for requests that have an answer of their own, in which the code stands: `refuseBy("3.8", { thecode: 4 })`. */
export function refuseBy<Id extends AnswerId>(id: Id, answer: Answer<Id>): never {
  throw new Refusal(player => player.send(id, answer));
}
